import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { settle } from '#system/testing/settle';
import { time } from '#system/time';
import { AdService, type AdServiceOptions } from './AdService';

beforeEach(() => time.setNow(0));
afterEach(() => time.setNow(null));

/** A network whose advertisements end when the test says so. */
async function open(options: Partial<AdServiceOptions> = {}, hasAny = true) {
  const network = { hasAny, isQuiet: false, end: () => {}, leave: () => {}, comeBack: () => {} };
  const ads = new AdService({
    init: async () => {},
    load: () => (network.hasAny ? Promise.resolve() : Promise.reject(new Error('None'))),
    show: () =>
      new Promise<void>((resolve, reject) => Object.assign(network, { end: resolve, leave: reject })),
    makeQuiet() {
      network.isQuiet = true;
      return () => (network.isQuiet = false);
    },
    onReturn(listener) {
      network.comeBack = listener;
      return () => {};
    },
    ...options,
  });
  /** The time of each attempt to load, in seconds. */
  const attempts: number[] = [];
  ads.events.on(AdService.EVENT_AD_START_LOAD, () => attempts.push(time.now() / 1000));
  await ads.init();
  await settle();
  return { ads, network, attempts };
}

async function pass(seconds: number): Promise<void> {
  for (let left = seconds; left > 0; left--) {
    time.setNow(time.now() + Math.min(left, 1) * 1000);
    await settle();
  }
}

test('one advertisement is ready at a time, and looked for every half minute', async () => {
  const { ads, network } = await open({}, false);
  await pass(29);
  network.hasAny = true;
  expect([ads.isAvailable(), ads.hasAd()]).toEqual([true, false]);
  await expect(ads.showAd()).rejects.toBeUndefined();
  await pass(1);
  expect(ads.hasAd()).toBe(true);
  const watched = ads.showAd();
  await expect(ads.showAd()).rejects.toBeUndefined();
  network.leave();
  await expect(watched).rejects.toBeUndefined();
  await settle();
  expect(ads.hasAd()).toBe(true);
});

test.each<[what: string, isBack: boolean, seconds: number]>([
  ['a second after the player is back', true, 11],
  ['after 45 seconds', false, 45],
])(
  'an advertisement without an end is over %s: there is sound, and the next one; a late end counts',
  async (_, isBack, seconds) => {
    const { ads, network } = await open();
    const watched = ads.showAd();
    // The second of two quick taps does not mean that the player is back.
    network.comeBack();
    await pass(10);
    if (isBack) network.comeBack();
    await pass(seconds - 11);
    const before = [network.isQuiet, ads.hasAd()];
    await pass(1);
    expect([before, network.isQuiet, ads.hasAd()]).toEqual([[true, false], false, true]);
    network.end();
    await watched;
  },
);

test.each<[options: Partial<AdServiceOptions>, attempts: number[]]>([
  [{ timeoutLoadAd: [5, 10, 30] }, [0, 5, 15, 45, 75]],
  [{ timeoutLoadAd: [5, 10, 30], hasTimeoutFirstLoad: true }, [0, 10, 40, 70, 100]],
])('while there is none, %j looks for one at the seconds %j', async (options, expected) => {
  const { attempts } = await open(options, false);
  await pass(100);
  expect(attempts.slice(0, 5)).toEqual(expected);
});

test('one that nobody watches is replaced in time', async () => {
  const { ads, attempts } = await open({ timeoutExpireAd: 3600 });
  const expired = vi.fn();
  ads.events.on(AdService.EVENT_AD_EXPIRED, expired);
  time.setNow(3600_000);
  await settle();
  expect([attempts, expired.mock.calls.length, ads.hasAd()]).toEqual([[0, 3600], 1, true]);
});

test('two minutes lie between the beginnings of two, and there are no more than allowed', async () => {
  const { ads, network } = await open({ timeout: 120, showCount: 2 });
  const watch = async () => {
    const watched = ads.showAd();
    await pass(20);
    network.end();
    await watched;
  };
  await watch();
  await pass(110);
  expect(ads.hasAd()).toBe(false);
  await pass(10);
  expect(ads.hasAd()).toBe(true);
  await watch();
  await pass(300);
  expect([ads.getShowCount(), ads.hasAd()]).toEqual([0, false]);
});

test('the pause after an advertisement of an earlier run is kept', async () => {
  time.setNow(100_000);
  const { attempts, ads } = await open({ timeout: 120, lastShowAt: 10 });
  await pass(60);
  expect([attempts, ads.hasAd()]).toEqual([[100, 130, 160], true]);
});
