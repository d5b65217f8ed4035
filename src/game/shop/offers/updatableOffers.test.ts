import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Random } from '#core/random/Random';
import { amountOf } from '#game/player/amountOf';
import { getEntityInfo } from '#game/player/getEntityInfo';
import { openShop } from '#game/testing/openShop';
import { time } from '#system/time';
import { saleExchange } from './products';
import { buyOffer, buyProduct } from './purchases';
import { UpdatableOfferDataBuilder } from './UpdatableOfferDataBuilder';
import { UpdatableOffersMetaModule } from './UpdatableOffersMetaModule';

const START = new Date(2026, 0, 1, 22).getTime();
const HOUR = 3_600_000;

beforeEach(() => time.setNow(START));
afterEach(() => time.setNow(null));

const asStored = (value: unknown): unknown => JSON.parse(JSON.stringify(value));

test('a flash sale begins when its offers are requested, has a few pieces of each item, and ends after two hours', async () => {
  const { game, items, updatableOffers } = await openShop();
  const [started, completed, changed] = [vi.fn(), vi.fn(), vi.fn()];
  updatableOffers.events.on(UpdatableOffersMetaModule.EVENT_OFFER_TIMER_STARTED, started);
  updatableOffers.events.on(UpdatableOffersMetaModule.EVENT_OFFER_TIMER_COMPLETED, completed);
  updatableOffers.events.on(UpdatableOffersMetaModule.EVENT_OFFER_AMOUNT_CHANGED, changed);
  const look = () =>
    updatableOffers.getOffers('flashSale').map(({ id, amount, state }) => [id, amount, state]);
  const first = look();
  expect(first).toEqual([5, 2, 3, 2, 3, 5].map((amount, i) => [`flashSale_${i + 1}`, amount, 'available']));
  expect(updatableOffers.serialize().flashSale).toMatchObject({ startTime: new Date(START), duration: 7200 });
  expect([look(), game.saves, started.mock.calls]).toEqual([first, 1, [['flashSale']]]);

  items.add({ spec: 'resources', name: 'crystal', amount: 10_000 });
  const [, second] = updatableOffers.getOffers('flashSale');
  expect([1, 2, 3].map(() => buyOffer(second!, { items, updatableOffers }))).toEqual([true, true, false]);
  expect([look()[1], game.saves]).toEqual([['flashSale_2', 0, 'disabled'], 3]);
  expect(changed.mock.calls).toEqual([
    ['flashSale', 'flashSale_2'],
    ['flashSale', 'flashSale_2'],
  ]);
  expect(items.has('entities', updatableOffers.getOffersData('flashSale')[1]!.entityKey!)).toBe(true);

  const again = await openShop(asStored(updatableOffers.serialize()));
  time.setNow(START + 2 * HOUR - 1000);
  expect(again.updatableOffers.getOffers('flashSale').map(({ amount }) => amount)).toEqual([
    5, 0, 3, 2, 3, 5,
  ]);
  time.setNow(START + 2 * HOUR);
  expect([completed.mock.calls, look()[1]]).toEqual([[['flashSale']], ['flashSale_2', 2, 'available']]);
});

test('a reroll replaces a sale only once, even if the game is started again before the next request', async () => {
  const { game, items, updatableOffers } = await openShop();
  const completed = vi.fn();
  updatableOffers.events.on(UpdatableOffersMetaModule.EVENT_OFFER_TIMER_COMPLETED, completed);
  const crystals = amountOf(items, 'crystal');
  buyProduct(saleExchange, items);
  expect([game.saves, items.getSpec('offerReroll')]).toEqual([0, []]);
  updatableOffers.fillOffers('flashSale');
  buyProduct(saleExchange, items);
  const again = await openShop(asStored(updatableOffers.serialize()));
  again.updatableOffers.fillOffers('flashSale');
  expect(again.updatableOffers.getTimer('flashSale')?.getTime()).toBe(7200);
  time.setNow(START + HOUR);
  updatableOffers.fillOffers('flashSale');
  time.setNow(START + 2 * HOUR);
  expect([completed.mock.calls, updatableOffers.getTimer('flashSale')?.getTime()]).toEqual([
    [['flashSale']],
    3600,
  ]);
  expect(amountOf(items, 'crystal')).toBe(crystals - 2 * saleExchange.price);
});

test('daily offers last until midnight, and then there is another free case', async () => {
  const { items, game, updatableOffers } = await openShop();
  const states = () => updatableOffers.getOffers('daily').map(({ state }) => state);
  const all = ['available', 'available', 'available', 'unavailable'];
  expect([states(), updatableOffers.getTimer('daily')?.getTime()]).toEqual([all, 7200]);
  const [, , freeCase, caseForAd] = updatableOffers.getOffers('daily');
  expect(buyOffer(freeCase!, { items, updatableOffers })).toBe(true);
  expect([states(), caseForAd?.state]).toEqual([
    ['available', 'available', 'unavailable', 'available'],
    'available',
  ]);
  game.hasAd = false;
  expect(caseForAd?.state).toBe('disabled');
  time.setNow(START + 3 * HOUR);
  expect([states(), updatableOffers.getTimer('daily')?.getTime()]).toEqual([all, 23 * 3600]);
});

test('a shop that is open at midnight gets the offers of the next day once', async () => {
  const { updatableOffers } = await openShop();
  const renew = vi.fn(() => void (renew.mock.calls.length < 5 && updatableOffers.getOffers('daily')));
  updatableOffers.events.on(UpdatableOffersMetaModule.EVENT_OFFER_TIMER_COMPLETED, renew);
  // The countdown has whole seconds, and ends 0.3 seconds before midnight.
  time.setNow(START + 700);
  updatableOffers.getOffers('daily');
  time.setNow(START + 2 * HOUR);
  expect(renew).toHaveBeenCalledOnce();
});

const chooser =
  (orderParts: readonly string[], previous: readonly string[] = []) =>
  (seed: number) =>
    new UpdatableOfferDataBuilder({
      getOrderParts: () => orderParts,
      getPreviousItems: () => previous.map((entityKey) => ({ entityKey })),
      random: new Random(String(seed)),
    })
      .create()
      .map(({ entityKey }) => entityKey);

const seeds = Array.from({ length: 60 }, (_, seed) => seed);

test('a flash sale contains items for the orders, and each sale contains others', () => {
  const sales = seeds.map(chooser(['fridge-food-4', 'garden-tool-9', 'tool-dye-2'], ['any-2', 'any-8']));
  const inSlot = (slot: number) => [...new Set(sales.map((items) => items[slot]))].sort();
  expect(inSlot(0)).toEqual(['fridge-food-1', 'fridge-food-3', 'garden-tool-1', 'garden-tool-3']);
  expect(inSlot(1)).toEqual(['garden-tool-9']);
  expect(inSlot(2)).toEqual(['tool-dye-1', 'tool-dye-2']);
  for (const items of sales) {
    expect(new Set(items).size).toBe(6);
    const lines = [0, 1, 3, 5].map((slot) => getEntityInfo(items[slot]!)?.line);
    for (const line of lines) expect(lines.filter((other) => other === line).length).toBeLessThan(3);
  }
});

test('if no item for the orders is possible, a flash sale contains any items of the right levels', () => {
  const levels = seeds.map(chooser(['fridge-food-5'])).map((items) => getEntityInfo(items[1]!)!.lineNumber);
  expect([Math.min(...levels), new Set(levels).size > 3]).toEqual([8, true]);
});
