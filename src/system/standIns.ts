import { askPlayer } from './askPlayer';
import type { Plugins, StorePurchase } from './plugins';
import { random } from './random';
import { deviceStore } from './storage';
import { time } from './time';

// These keys belong to the device. They have no player's id in front, so that a reset of the player keeps them.
const DEVICE_KEY = 'deviceId';
const PURCHASES_KEY = 'storePurchases';
/** Named after the game, because other programs of the site have cookies, too. */
const DEVICE_COOKIE = 'mergeHouseDevice';
/** In seconds. Safari deletes the cookies of scripts after a week. */
const YEAR = 31_536_000;

/** Seconds that an advertisement lasts. */
const AD_TIME = 5;

const done = () => Promise.resolve();

/** Rejects without a reason if the player cancels, since that is not an error. */
async function unlessLeft(isDone: Promise<boolean>): Promise<void> {
  // eslint-disable-next-line @typescript-eslint/only-throw-error
  if (!(await isDone)) throw undefined;
}

const showAd = () =>
  unlessLeft(askPlayer({ text: 'An advertisement would be shown here.', no: 'Leave', seconds: AD_TIME }));

let ownId: Promise<string> | null = null;

async function findDeviceId(): Promise<string> {
  const stored = await deviceStore.get(DEVICE_KEY);
  const id = stored || idInCookie() || newDeviceId();
  keepInCookie(id);
  if (!stored)
    await store(DEVICE_KEY, id).catch((reason: unknown) =>
      console.warn(`This device does not store the id of its player: ${String(reason)}`),
    );
  return id;
}

/** The id is all that is needed to sign in, so it must be impossible to guess. */
function newDeviceId(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/**
 * On a full device, browsers cannot open the page's database, but still read its cookies. With the id from there, the
 * player gets the progress from the backend, and does not begin anew.
 */
function keepInCookie(id: string): void {
  try {
    // In a frame of another site, browsers refuse a cookie without the last two attributes.
    document.cookie = `${DEVICE_COOKIE}=${id}; max-age=${YEAR}; secure; samesite=none; partitioned`;
  } catch {
    // Pages without an origin have no cookies.
  }
}

function idInCookie(): string | undefined {
  try {
    return new RegExp(`\\b${DEVICE_COOKIE}=(\\w+)`).exec(document.cookie)?.[1];
  } catch {
    return undefined;
  }
}

const store = (key: string, text: string) => deviceStore.write(new Map([[key, text]]));
const heldPurchases = async () =>
  JSON.parse((await deviceStore.get(PURCHASES_KEY)) ?? '[]') as StorePurchase[];
const holdPurchases = (purchases: StorePurchase[]) => store(PURCHASES_KEY, JSON.stringify(purchases));

/** The plugins for browsers, where there is no store and no analytics. */
export const standIns: Plugins = {
  Device: {
    getDeviceId: async () => ({ id: await (ownId ??= findDeviceId()) }),
  },
  InAppPurchase: {
    init: done,
    getProducts: async (ids) => ids.map((productId) => ({ productId })),
    getPurchases: heldPurchases,
    async purchase(productId) {
      const text = `The store would sell "${productId}" here. Nothing is paid.`;
      await unlessLeft(askPlayer({ text, yes: 'Buy', no: 'Cancel' }));
      const held = await heldPurchases();
      if (held.some((purchase) => purchase.productId === productId))
        throw new Error(`Bought already and not consumed: ${productId}`);
      const purchase = { productId, transactionId: `${time.now()}-${Math.floor(random() * 1e6)}` };
      await holdPurchases([...held, purchase]);
      return purchase;
    },
    async consume(productId) {
      const held = await heldPurchases();
      const purchase = held.find((each) => each.productId === productId);
      if (!purchase) throw new Error(`Nothing to consume: ${productId}`);
      await holdPurchases(held.filter((each) => each !== purchase));
      return purchase;
    },
  },
  IronSource: {
    init: done,
    setConsent: done,
    setUserId: done,
    loadRewarded: done,
    showRewarded: showAd,
    // In a browser, advertisements never interrupt the player.
    loadInterstitial: () => Promise.reject(new Error('No advertisement')),
    showInterstitial: showAd,
  },
  Adjust: {
    init: done,
    trackEvent: done,
    trackRevenue: done,
    trackAdRevenue: done,
    getGoogleAdId: async () => ({ googleAdId: '' }),
    getAdjustDeviceId: async () => ({ adjustDeviceId: '' }),
  },
  Facebook: { init: done, logEvent: done },
  FirebaseAnalytics: { init: done, setUserId: done, logEvent: done },
  AppUpdateManager: {
    hasAppUpdate: () => Promise.reject(new Error('No update')),
    startAppUpdate: () => Promise.reject(new Error('No update')),
  },
};
