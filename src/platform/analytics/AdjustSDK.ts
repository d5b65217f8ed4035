import { plugins } from '#system/plugins';
import type { EventData } from './AnalyticsProvider';

declare module '#core/di/Services' {
  interface Services {
    AdjustSDK: AdjustSDK;
  }
}

/** Tells which advertisements bring players. */
export class AdjustSDK {
  #start: Promise<void> | null = null;

  /** Starts the plugin once. After a failure, the next call tries again. */
  init(): Promise<void> {
    this.#start ??= plugins.Adjust.init().catch((error: unknown) => {
      this.#start = null;
      throw error;
    });
    return this.#start;
  }

  trackEvent(token: string, data: EventData): Promise<void> {
    return plugins.Adjust.trackEvent(token, data);
  }

  trackRevenue(token: string, amount: number, currency: string, data: EventData): Promise<void> {
    return plugins.Adjust.trackRevenue(token, amount, currency, data);
  }

  trackAdRevenue(source: string, data: EventData): Promise<void> {
    return plugins.Adjust.trackAdRevenue(source, data);
  }

  async getAdjustDeviceId(): Promise<string> {
    return (await plugins.Adjust.getAdjustDeviceId()).adjustDeviceId;
  }
}
