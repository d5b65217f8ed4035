import { afterEach, expect, test } from 'vitest';
import type * as standInsModule from './standIns';
import { standIns } from './standIns';
import { deviceStore } from './storage';
import { time } from './time';

afterEach(() => time.setNow(null));

const press = (words: string) =>
  [...document.querySelectorAll('button')].find(({ textContent }) => textContent === words)!.click();

test('the store keeps what is bought until it is consumed, and nothing that is cancelled', async () => {
  const { InAppPurchase: store } = standIns;
  const buy = (answer: 'Buy' | 'Cancel') => {
    const sale = store.purchase('crystals');
    press(answer);
    return sale;
  };
  await expect(buy('Cancel')).rejects.toBeUndefined();
  expect(await store.getPurchases()).toEqual([]);
  const purchase = await buy('Buy');
  expect(await store.getPurchases()).toEqual([purchase]);
  await expect(buy('Buy')).rejects.toThrow('crystals');
  expect(await store.consume('crystals')).toEqual(purchase);
  expect((await buy('Buy')).transactionId).not.toBe(purchase.transactionId);
  await store.consume('crystals');
  expect(document.querySelector('dialog')).toBeNull();
});

test('an advertisement counts when it is watched to its end', async () => {
  time.setNow(0);
  const left = standIns.IronSource.showRewarded();
  press('Leave');
  await expect(left).rejects.toBeUndefined();
  const watched = standIns.IronSource.showRewarded();
  time.setNow(5000);
  await watched;
});

test('a player is known again by a page that cannot read what it has stored', async () => {
  const known = await standIns.Device.getDeviceId();
  await deviceStore.write(new Map([['deviceId', null]]));
  const address = './standIns.ts?later';
  const later = (await import(/* @vite-ignore */ address)) as typeof standInsModule;
  expect(await later.standIns.Device.getDeviceId()).toEqual(known);
});
