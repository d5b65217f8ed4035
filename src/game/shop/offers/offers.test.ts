import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Offer, type OfferStateName, type OfferType } from '#framework/offers/Offer';
import { OfferState } from '#framework/offers/OfferState';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';
import { amountOf } from '#game/player/amountOf';
import { EnergyPackConfig } from '#game/player/EnergyPackConfig';
import { openShop } from '#game/testing/openShop';
import { time } from '#system/time';
import { contentOf, type GameOffer, productOf } from './createOfferFactory';
import { InventoryConfig } from './InventoryConfig';
import { AdOfferFilter } from './offerFilters';
import { DailyOffers } from './OffersConfig';
import { moneyProducts, productsForCrystals } from './products';
import { buyOffer } from './purchases';

/** Uses the local time, since the offers of a day end at the player's midnight. */
const moveTo = (day: number, hours: number) => time.setNow(new Date(2026, 0, day, hours).getTime());

beforeEach(() => moveTo(1, 12));
afterEach(() => time.setNow(null));

const available = (offers: readonly GameOffer[]) => offers.filter(({ state }) => state === 'available');

test('all products contain existing items', async () => {
  const items = [...productsForCrystals, ...moneyProducts].flatMap(({ payload }) => payload.items);
  const unknown = items.filter(
    ({ spec, name }) => spec === 'entities' && !Object.hasOwn(MergeEntityConfig, name),
  );
  expect(unknown).toEqual([]);
  const { offers, updatableOffers } = await openShop();
  const sold = [
    ...offers.getOffers('inventorySlot'),
    ...offers.getOffers('energy'),
    ...(['crystal', 'starter', 'specialEnergy', 'moneyDash'] as const).flatMap((kind) =>
      offers.getOffers(kind),
    ),
    ...updatableOffers.getOffers('daily'),
    ...updatableOffers.getOffers('flashSale'),
  ];
  expect(sold.filter((offer) => !contentOf(offer))).toEqual([]);
  expect(sold).toHaveLength(
    InventoryConfig.inventorySlotSaleCost.size + 10 + moneyProducts.length + DailyOffers.length + 6,
  );
});

test('only the next slot of the inventory can be bought', async () => {
  const { game, offers } = await openShop();
  const sold = [4, 5, 29].map((slotCount) => {
    game.slotCount = slotCount;
    return available(offers.getOffers('inventorySlot')).map((offer) => productOf(offer)?.key);
  });
  expect(sold).toEqual([['inventorySlot5'], ['inventorySlot6'], ['inventorySlot30']]);
});

test('each pack of energy costs the next price of the list, until the next day', async () => {
  const { items, offers, updatableOffers, add } = await openShop();
  const packs = () => available(offers.getOffers('energy')).filter(({ type }) => type === 'purchase');
  const { prices } = EnergyPackConfig;
  const expected: number[] = [...prices, prices.at(-1)!];
  add('resources', 'crystal', expected.reduce((sum, price) => sum + price) - amountOf(items, 'crystal'));
  const paid = expected.map(() => {
    const before = amountOf(items, 'crystal');
    const [pack] = packs();
    return pack && buyOffer(pack, { items, updatableOffers }) && before - amountOf(items, 'crystal');
  });
  expect([paid, amountOf(items, 'energy')]).toEqual([expected, 700]);
  expect(buyOffer(packs()[0]!, { items, updatableOffers })).toBe(false);
  expect([amountOf(items, 'crystal'), amountOf(items, 'energy')]).toEqual([0, 700]);
  moveTo(2, 1);
  expect(packs().map((pack) => productOf(pack)?.key)).toEqual(['energyPack1']);

  moveTo(2, 2);
  const onChange = vi.fn();
  items.on(UserItemManager.EVENT_CHANGE, onChange);
  expect(packs()).toHaveLength(1);
  expect(onChange).not.toHaveBeenCalled();
});

test.each([
  ['while money can buy energy', true, [20, 20, 20, 20, 20, null]],
  ['otherwise', false, [15, 15, 15, 15, 15, 10, 10, 10, 10, 10, 7, 7, 7, 7, 7, 4, 4]],
])('advertisements bring energy to players who need some, %s', async (_, canPay, expected) => {
  const { game, offers, items, add } = await openShop();
  game.canPay = canPay;
  const ads = () => available(offers.getOffers('energy')).filter(({ type }) => type === 'ad');
  expect(ads()).toEqual([]);
  items.substract({ spec: 'resources', name: 'energy', amount: 50 });
  const seen = expected.map(() => {
    const offered = ads().flatMap((offer) => contentOf(offer)?.items[0]?.amount ?? []);
    add('adsLimit', 'energy', 1);
    return offered.length > 1 ? offered : (offered[0] ?? null);
  });
  expect(seen).toEqual(expected);
  moveTo(2, 1);
  expect(ads()).toHaveLength(1);
  game.hasAd = false;
  expect(ads()).toEqual([]);
});

test('unavailable offers are left out: packs without a store, and advertisements if there are none', async () => {
  const { game, items, offers, updatableOffers, add } = await openShop();
  game.isCoinEventActive = true;
  add('offers', 'moneyDashPack', 1);
  const [, , freeCase, caseForAd] = updatableOffers.getOffers('daily');
  buyOffer(freeCase!, { items, updatableOffers });
  const states = () => [...offers.getOffers('moneyDash'), freeCase!, caseForAd!].map(({ state }) => state);
  const seen = [states()];
  game.canPay = true;
  game.hasAds = false;
  seen.push(states());
  expect(seen).toEqual([
    ['unavailable', 'unavailable', 'available'],
    // The free case stays visible until the next day.
    ['available', 'disabled', 'unavailable'],
  ]);
});

test('a player who has paid gets one starter pack at a time', async () => {
  const { game, offers, items, add } = await openShop();
  const ids = () => available(offers.getOffers('starter')).map(({ id }) => id);
  game.canPay = true;
  add('resources', 'level', 7);
  add('offers', 'newbiePack', 1);
  add('offers', 'professionalPack', 1);
  const seen = [ids()];
  moveTo(2, 12);
  items.add({ spec: 'tags', name: 'payer' });
  seen.push(ids());
  items.add({ spec: 'tags', name: 'newbiePack' });
  seen.push(ids());
  expect(seen).toEqual([['starter_offer_1'], ['starter_offer_1'], ['starter_offer_2']]);
});

test.each<[string, [OfferType, OfferStateName][], number[]]>([
  [
    'the last that can be seen',
    [
      ['ad', 'unavailable'],
      ['ad', 'available'],
      ['purchase', 'available'],
      ['ad', 'available'],
      ['ad', 'disabled'],
    ],
    [2, 3],
  ],
  [
    'else the first',
    [
      ['purchase', 'available'],
      ['purchase', 'disabled'],
      ['ad', 'disabled'],
      ['ad', 'unavailable'],
    ],
    [0, 2],
  ],
  ['or none', [['purchase', 'available']], [0]],
])('only one of several advertisements is shown: %s', (_, list, expected) => {
  const offers = list.map(([type, state]) => new Offer({ type, states: { [state]: [new OfferState()] } }));
  expect(new AdOfferFilter().filter(offers).map((offer) => offers.indexOf(offer))).toEqual(expected);
});
