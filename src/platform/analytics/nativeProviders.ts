import { plugins } from '#system/plugins';
import { AdjustSDK } from './AdjustSDK';
import type { AnalyticsProvider, EventData } from './AnalyticsProvider';

export interface NativeAdjustAnalyticsProviderOptions {
  readonly adjustSdk?: AdjustSDK;
  /** Names of the events about payments, which have an `amount` and a `currency`. */
  readonly revenueEvents?: readonly string[];
  /** Names of the events about revenue from advertisements, which have a `provider`. */
  readonly adRevenueEvents?: readonly string[];
  /** The network's name in reports, by `provider`. These entries are added to the default ones. */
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
  readonly #adjustSdk: AdjustSDK;

  constructor(private readonly options: NativeAdjustAnalyticsProviderOptions = {}) {
    this.#adjustSdk = options.adjustSdk ?? new AdjustSDK();
  }

  init(): Promise<void> {
    return this.#adjustSdk.init();
  }

  async setUserId(): Promise<void> {}

  async logEvent(name: string, data: EventData): Promise<void> {
    const { revenueEvents, adRevenueEvents } = this.options;
    if (revenueEvents?.includes(name)) {
      const { amount, currency, ...others } = data;
      return this.#adjustSdk.trackRevenue(name, Number(amount), String(currency), others);
    }
    if (adRevenueEvents?.includes(name)) return this.#trackAdRevenue(data);
    return this.#adjustSdk.trackEvent(name, data);
  }

  async #trackAdRevenue(data: EventData): Promise<void> {
    const provider = String(data.provider);
    const sources = { ...DEFAULT_AD_PROVIDER_SOURCE_MAP, ...this.options.adProviderSourceMap };
    const source = sources[provider];
    if (!source) return console.warn(`Not found ad source for provider: ${provider}`);
    return this.#adjustSdk.trackAdRevenue(source, data);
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
