import { staticResolveOnce } from '#core/di/staticResolveOnce';
import { plugins } from '#system/plugins';
import type { EventData } from './AnalyticsProvider';

declare module '#core/di/Services' {
  interface Services {
    AdjustSDK: AdjustSDK;
  }
}

const start = staticResolveOnce(() => plugins.Adjust.init());

/** Reports events to the service that measures which advertisements bring players. */
export class AdjustSDK {
  /** Starts the plugin once. After a failure, the next call tries again. */
  readonly init = start;

  trackEvent(token: string, data: EventData): Promise<void> {
    return plugins.Adjust.trackEvent(token, data);
  }

  trackRevenue(token: string, amount: number, currency: string, data: EventData): Promise<void> {
    return plugins.Adjust.trackRevenue(token, amount, currency, data);
  }

  trackAdRevenue(source: string, data: EventData): Promise<void> {
    return plugins.Adjust.trackAdRevenue(source, data);
  }

  async getGoogleAdId(): Promise<string> {
    return (await plugins.Adjust.getGoogleAdId()).googleAdId;
  }

  async getAdjustDeviceId(): Promise<string> {
    return (await plugins.Adjust.getAdjustDeviceId()).adjustDeviceId;
  }
}
