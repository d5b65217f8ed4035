import { afterEach, expect, test } from 'vitest';
import { standIns } from './standIns';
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
