import { standIns } from './standIns';
import { time } from './time';

export interface StoreProduct {
  readonly productId: string;
  readonly currencyCode: string;
  /** As the store shows it, with its currency. */
  readonly price: string;
  /** In millionths of the currency's unit. */
  readonly priceMicros: number;
}

/** A store adds fields of its own, which travel with the purchase to the backend. */
export interface StorePurchase {
  readonly productId: string;
  readonly transactionId: string;
  readonly [field: string]: unknown;
}

export interface ShownAd {
  readonly provider?: string;
  readonly amount: number;
  readonly currency: string;
  readonly precision?: unknown;
  readonly adUnitId: string;
  readonly network: string;
}

type Data = Readonly<Record<string, unknown>>;

/** What the phone's shell offers beside the browser. */
export interface Plugins {
  readonly Device: {
    getDeviceId(): Promise<{ id: string }>;
  };
  readonly InAppPurchase: {
    init(): Promise<void>;
    getProducts(ids: readonly string[]): Promise<StoreProduct[]>;
    /** Those paid for and not consumed yet. */
    getPurchases(): Promise<StorePurchase[]>;
    purchase(id: string): Promise<StorePurchase>;
    consume(id: string): Promise<StorePurchase>;
  };
  readonly IronSource: {
    init(key: string): Promise<void>;
    setConsent(on: boolean): Promise<void>;
    setUserId(id: string): Promise<void>;
    loadRewarded(): Promise<void>;
    showRewarded(): Promise<ShownAd | void>;
    loadInterstitial(): Promise<void>;
    showInterstitial(): Promise<ShownAd | void>;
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
    /** Resolves when there is one and rejects when there is none. */
    hasAppUpdate(): Promise<void>;
    startAppUpdate(): Promise<void>;
  };
}

declare global {
  /** Set by the phone's shell before the game starts. */
  var nativePlugins: Partial<Plugins> | undefined;
}

const LONGEST_ANSWER = 30_000;

/** These take as long as the player does. */
const WAITING_FOR_PLAYER = new Set(['purchase', 'showRewarded', 'showInterstitial']);

/** The shell's own plugins, and stand-ins for those that it lacks. */
export function connectPlugins(native: Partial<Plugins> = {}): Plugins {
  const limited = Object.entries(native).map(([name, plugin]) => [name, limitCalls(name, plugin)]);
  return { ...standIns, ...(Object.fromEntries(limited) as Partial<Plugins>) };
}

/** The same plugin, whose calls all settle: a shell that forgets to answer must not stop the game. */
function limitCalls<T extends object>(pluginName: string, plugin: T): T {
  // Not a proxy of the plugin itself: a frozen one would have to hand out its own members.
  return new Proxy({} as T, {
    get(_, callName) {
      const member: unknown = Reflect.get(plugin, callName);
      if (typeof member !== 'function') return member;
      const call = async (...args: unknown[]): Promise<unknown> => Reflect.apply(member, plugin, args);
      const name = String(callName);
      if (WAITING_FOR_PLAYER.has(name)) return call;
      return (...args: unknown[]) => withinLimit(call(...args), `${pluginName}.${name}`);
    },
  });
}

function withinLimit<T>(answer: Promise<T>, name: string): Promise<T> {
  return new Promise((resolve, reject) => {
    const limit = time.timeout(() => reject(new Error(`Native call not answered: ${name}`)), LONGEST_ANSWER);
    answer.then(resolve, reject).finally(() => time.cancel(limit));
  });
}

export const plugins = connectPlugins(globalThis.nativePlugins);
