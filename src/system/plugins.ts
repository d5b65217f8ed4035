import { withinLimit } from './limit';
import { standIns } from './standIns';

export interface StorePrice {
  readonly currencyCode: string;
  /** As the store writes it, with the currency. */
  readonly price: string;
  /** In millionths of the currency's unit. */
  readonly priceMicros: number;
}

/** A store that has no price of its own leaves the price out. Then the one of the game's catalogue is used. */
export interface StoreProduct extends Partial<StorePrice> {
  readonly productId: string;
}

/** Stores add further fields, which are sent to the backend together with the purchase. */
export interface StorePurchase {
  readonly productId: string;
  readonly transactionId: string;
  readonly [field: string]: unknown;
}

export interface AdRevenue {
  readonly provider?: string;
  readonly amount: number;
  readonly currency: string;
  readonly precision?: unknown;
  readonly adUnitId: string;
  readonly network: string;
}

type Data = Readonly<Record<string, unknown>>;

/** The native functions of the phone's app that contains the game. */
export interface Plugins {
  readonly Device: {
    getDeviceId(): Promise<{ id: string }>;
  };
  readonly InAppPurchase: {
    init(): Promise<void>;
    getProducts(ids: readonly string[]): Promise<StoreProduct[]>;
    /** Purchases that are paid for but not consumed yet. */
    getPurchases(): Promise<StorePurchase[]>;
    purchase(id: string): Promise<StorePurchase>;
    consume(id: string): Promise<StorePurchase>;
  };
  readonly IronSource: {
    init(key: string): Promise<void>;
    setConsent(on: boolean): Promise<void>;
    setUserId(id: string): Promise<void>;
    loadRewarded(): Promise<void>;
    showRewarded(): Promise<Partial<AdRevenue> | void>;
    loadInterstitial(): Promise<void>;
    showInterstitial(): Promise<Partial<AdRevenue> | void>;
  };
  readonly Adjust: {
    init(): Promise<void>;
    trackEvent(token: string, data: Data): Promise<void>;
    trackRevenue(token: string, amount: number, currency: string, data: Data): Promise<void>;
    trackAdRevenue(source: string, data: Data): Promise<void>;
    getGoogleAdId(): Promise<{ googleAdId: string }>;
    getAdjustDeviceId(): Promise<{ adjustDeviceId: string }>;
  };
  readonly Facebook: {
    init(): Promise<void>;
    logEvent(name: string, data: Data): Promise<void>;
  };
  readonly FirebaseAnalytics: {
    init(): Promise<void>;
    setUserId(id: string): Promise<void>;
    logEvent(name: string, data: Data): Promise<void>;
  };
  readonly AppUpdateManager: {
    /** Resolves if there is an update, and rejects if there is none. */
    hasAppUpdate(): Promise<void>;
    startAppUpdate(): Promise<void>;
  };
}

declare global {
  /** Set by the phone's app before the game starts. */
  var nativePlugins: Partial<Plugins> | undefined;
}

const LONGEST_ANSWER = 30_000;

/** Calls without a time limit, since they last until the player has decided. */
const WAITING_FOR_PLAYER = new Set(['purchase', 'showRewarded', 'showInterstitial']);

/** The app's native plugins, and stand-ins for missing ones. */
export function connectPlugins(native: Partial<Plugins> = {}): Plugins {
  const limited = Object.entries(native).map(([name, plugin]) => [name, limitCalls(name, plugin)]);
  return { ...standIns, ...(Object.fromEntries(limited) as Partial<Plugins>) };
}

/** Wraps a plugin so that each call rejects if the app does not answer in time. */
function limitCalls<T extends object>(pluginName: string, plugin: T): T {
  // The proxy's target is an empty object: for a frozen plugin, a proxy would have to return the original functions.
  return new Proxy({} as T, {
    get(_, callName) {
      const member: unknown = Reflect.get(plugin, callName);
      if (typeof member !== 'function') return member;
      const call = async (...args: unknown[]): Promise<unknown> => Reflect.apply(member, plugin, args);
      const name = String(callName);
      if (WAITING_FOR_PLAYER.has(name)) return call;
      const message = `Native call not answered: ${pluginName}.${name}`;
      return (...args: unknown[]) => withinLimit(call(...args), LONGEST_ANSWER, message);
    },
  });
}

export const plugins = connectPlugins(globalThis.nativePlugins);
