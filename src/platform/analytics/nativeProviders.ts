import { plugins } from '#system/plugins';
import type { AdjustSDK } from './AdjustSDK';
import type { AnalyticsProvider, EventData } from './AnalyticsProvider';

export interface NativeAdjustAnalyticsProviderOptions {
  readonly adjustSdk: AdjustSDK;
  /** Events with an `amount` and a `currency` that the player has paid. */
  readonly revenueEvents?: readonly string[];
  /** Events with what an advertisement has brought, and its `provider`. */
  readonly adRevenueEvents?: readonly string[];
  /** Further sources by provider. */
  readonly adProviderSourceMap?: Readonly<Record<string, string>>;
}

const networks = {
  AppLovinMax: 'applovin_max_sdk',
  IronSource: 'ironsource_sdk',
  AdMob: 'admob_sdk',
  AdMost: 'admost_sdk',
  Mopub: 'mopub',
};

const DEFAULT_AD_PROVIDER_SOURCE_MAP: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(networks).flatMap(([network, source]) => [
    [`${network}:rewarded`, source],
    [`${network}:interstitial`, source],
  ]),
);

export class NativeAdjustAnalyticsProvider implements AnalyticsProvider {
  constructor(private readonly options: NativeAdjustAnalyticsProviderOptions) {}

  init(): Promise<void> {
    return this.options.adjustSdk.init();
  }

  async setUserId(): Promise<void> {}

  async logEvent(name: string, data: EventData): Promise<void> {
    const { adjustSdk, revenueEvents, adRevenueEvents } = this.options;
    if (revenueEvents?.includes(name)) {
      const { amount, currency, ...others } = data;
      return adjustSdk.trackRevenue(name, Number(amount), String(currency), others);
    }
    if (adRevenueEvents?.includes(name)) return this.#trackAdRevenue(data);
    return adjustSdk.trackEvent(name, data);
  }

  async #trackAdRevenue(data: EventData): Promise<void> {
    const provider = String(data.provider);
    const sources = { ...DEFAULT_AD_PROVIDER_SOURCE_MAP, ...this.options.adProviderSourceMap };
    const source = sources[provider];
    if (!source) return console.warn(`Not found ad source for provider: ${provider}`);
    return this.options.adjustSdk.trackAdRevenue(source, data);
  }
}

export class NativeFacebookAnalyticsProvider implements AnalyticsProvider {
  init(): Promise<void> {
    return plugins.Facebook.init();
  }

  async setUserId(): Promise<void> {}

  logEvent(name: string, data: EventData): Promise<void> {
    return plugins.Facebook.logEvent(name, data);
  }
}

export class NativeFirebaseAnalyticsProvider implements AnalyticsProvider {
  init(): Promise<void> {
    return plugins.FirebaseAnalytics.init();
  }

  setUserId(id: string): Promise<void> {
    return plugins.FirebaseAnalytics.setUserId(id);
  }

  logEvent(name: string, data: EventData): Promise<void> {
    return plugins.FirebaseAnalytics.logEvent(name, data);
  }
}
