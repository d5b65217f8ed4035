import { afterEach, beforeEach, expect, test } from 'vitest';
import { settle } from '#system/testing/settle';
import { time } from '#system/time';
import { AdService, LONGEST_AD } from './AdService';

beforeEach(() => time.setNow(0));
afterEach(() => time.setNow(null));

/** A network whose advertisements end when the test says so. */
function open() {
  const network = { hasAny: true, isQuiet: false, end: () => {}, leave: () => {} };
  const ads = new AdService({
    init: async () => {},
    load: () => (network.hasAny ? Promise.resolve() : Promise.reject(new Error('None'))),
    show: () =>
      new Promise<void>((resolve, reject) => Object.assign(network, { end: resolve, leave: reject })),
    makeQuiet() {
      network.isQuiet = true;
      return () => (network.isQuiet = false);
    },
  });
  return { ads, network };
}

const pass = async (ms: number) => {
  time.setNow(time.now() + ms);
  await settle();
};

test('one advertisement is ready at a time, and looked for every half minute', async () => {
  const { ads, network } = open();
  network.hasAny = false;
  await ads.init();
  await pass(29_999);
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

test('the game is quiet meanwhile, but not for ever, and a late end still counts', async () => {
  const { ads, network } = open();
  await ads.init();
  await settle();
  const watched = ads.showAd();
  const quiet = [network.isQuiet];
  await pass(LONGEST_AD);
  quiet.push(network.isQuiet);
  network.end();
  await watched;
  expect(quiet).toEqual([true, false]);
});
