import { afterEach, expect, test, vi } from 'vitest';
import { time } from '#system/time';
import { playerItems } from '../testing/playerItems';
import { CountableUserItem } from '../user-items/CountableUserItem';
import type { ItemAmount, ItemRef } from '../user-items/UserItemNames';
import { DynamicOfferMetaModule } from './DynamicOfferMetaModule';
import { Offer } from './Offer';
import { offerChecks } from './offerChecks';
import { OfferFactory } from './OfferFactory';
import { OfferManager } from './OfferManager';
import { OfferPayloadBuilder, PurchaseOfferPayloadBuilder } from './OfferPayloadBuilder';
import { OfferState } from './OfferState';
import { DynamicOfferStrategy, OfferStrategyResolver, SimpleOfferStrategy } from './offerStrategies';

afterEach(() => time.setNow(null));

/** Local time, since counters begin anew at the player's midnight. */
const moveTo = (day: number, hours: number) => time.setNow(new Date(2026, 0, day, hours).getTime());
const COUNTER = { spec: 'adsLimit', name: 'energy' } as const satisfies ItemRef;

function createShop(...owned: ItemAmount[]) {
  const items = playerItems(...owned);
  const userManager = { hasCurrentUser: () => true, getCurrentUser: () => ({ items }) };
  const ads = { isOn: true, isAvailable: () => ads.isOn, hasAd: () => true };
  const products = [{ key: 'pack' as const, price: 5 }];
  const factory = new OfferFactory(
    {
      purchase: new PurchaseOfferPayloadBuilder({
        paymentService: { getProducts: () => products },
        userManager,
      }),
      ad: new OfferPayloadBuilder<{ items: readonly ItemAmount[] }>(),
    },
    offerChecks({ userManager, adService: ads }),
  );
  const amount = () => {
    const item = items.get(COUNTER.spec, COUNTER.name);
    return item instanceof CountableUserItem ? item.amount : null;
  };
  return { items, ads, products, factory, amount };
}

const check = (passes: boolean) => Object.assign(new OfferState(), { resolve: vi.fn(() => passes) });

test('an offer is in the first state whose checks all pass', () => {
  const never = check(true);
  const state = (states: Record<string, OfferState[]>, defaultState?: 'disabled') =>
    new Offer({ type: 'ad', states, defaultState }).state;
  expect([
    state({}),
    state({}, 'disabled'),
    state({ available: [check(true)], disabled: [check(true), check(true)] }),
    state({ disabled: [check(false), never], unavailable: [] }),
    state({ available: [check(false)] }, 'disabled'),
  ]).toEqual(['available', 'disabled', 'disabled', 'unavailable', 'disabled']);
  expect(never.resolve).not.toHaveBeenCalled();
});

test('a limit ends at midnight, and does not care how often it is looked at', () => {
  moveTo(1, 20);
  const { factory, amount } = createShop();
  const limited = factory.create({
    type: 'ad',
    defaultState: 'unavailable',
    states: { available: [{ type: 'limitPerTime', ...COUNTER, limit: 2, resetTime: '00:00:00' }] },
  });
  const states = [limited.state];
  for (let i = 0; i < 2; i++) {
    limited.update();
    states.push(limited.state);
  }
  moveTo(2, 0);
  states.push(limited.state);
  time.setNow(time.now() + 1);
  states.push(limited.state);
  expect(states).toEqual(['available', 'available', 'unavailable', 'unavailable', 'available']);
  expect(amount()).toBe(0);
});

test.each([
  ['at the next time of day', { resetTime: '06:00:00' }, 5, 6, 7],
  ['after a while', { cooldownTime: 3_600_000 }, 5, 6, 7],
])('a counter begins anew %s', (_, when, start, early, late) => {
  moveTo(1, start);
  const { factory, items, amount } = createShop({ ...COUNTER, amount: 9 });
  const offer = factory.create({
    type: 'ad',
    states: {
      disabled: [
        { type: 'resetTime', ...COUNTER, amount: 3, ...when },
        { type: 'compareItemCount', ...COUNTER, comparer: '<=', value: 3 },
      ],
    },
  });
  const seen = [early, late].map((hours) => {
    moveTo(1, hours);
    return [offer.state, amount()];
  });
  expect(seen).toEqual([
    ['available', 9],
    ['disabled', 3],
  ]);
  items.delete(COUNTER.spec, COUNTER.name);
  expect(offer.state).toBe('available');
});

test('a counter waits for midnight, also on the long day on which the clocks go back', () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  try {
    const at = (day: number, hours: number, minutes: number) =>
      time.setNow(new Date(2026, 9, day, hours, minutes).getTime());
    at(25, 23, 10);
    const { factory, amount } = createShop({ ...COUNTER, amount: 9 });
    const offer = factory.create({
      type: 'ad',
      states: { disabled: [{ type: 'resetTime', ...COUNTER, resetTime: '00:00:00' }] },
    });
    const amountAt = (...when: Parameters<typeof at>) => {
      at(...when);
      // A look at the offer checks the counter.
      return offer.state && amount();
    };
    expect([amountAt(25, 23, 50), amountAt(26, 0, 10)]).toEqual([9, 0]);
  } finally {
    vi.unstubAllEnvs();
  }
});

test('offers are made of records, which the compiler checks', () => {
  const { factory, ads, products, items } = createShop();
  const purchase = factory.create({
    type: 'purchase',
    payload: { product: 'pack', timer: { type: 'userItem', ...COUNTER } },
    states: { disabled: [{ type: 'hasNoAd' }] },
  });
  expect(purchase.payload).toMatchObject({ product: products[0], timer: expect.anything() as unknown });
  expect(purchase.state).toBe('available');
  ads.isOn = false;
  expect(purchase.state).toBe('disabled');
  expect(items.get(COUNTER.spec, COUNTER.name)).toBeNull();

  // @ts-expect-error There is no such product.
  expect(factory.create({ type: 'purchase', payload: { product: 'lost' } }).payload).toMatchObject({
    product: null,
  });
  // @ts-expect-error There is no such check.
  expect(() => factory.create({ type: 'ad', states: { available: [{ type: 'lost' }] } })).toThrow('lost');
  // @ts-expect-error A limit is missing.
  factory.create({ type: 'ad', states: { available: [{ type: 'limitPerTime', ...COUNTER }] } });
});

test('replaceable offers go before the fixed ones, as long as there are any', () => {
  const { factory } = createShop();
  const dynamic = new DynamicOfferStrategy(factory);
  const fixed = new SimpleOfferStrategy(factory, [
    [
      { type: 'ad', id: 'a' },
      { type: 'ad', id: 'b' },
    ],
    [{ type: 'ad', id: 'c' }],
  ]);
  const module = new DynamicOfferMetaModule({
    offerManager: new OfferManager({ energy: new OfferStrategyResolver([dynamic, fixed]) }),
    mapStrategy: { energy: dynamic },
  });
  const ids = () => module.getOffers('energy').map(({ id }) => id);
  expect(ids()).toEqual(['a', 'b', 'c']);
  const [gone] = module.getOffers('energy');
  module.getStrategy('energy').setOffers([[{ type: 'ad', id: 'd' }]]);
  expect(ids()).toEqual(['d']);
  const update = vi.spyOn(Offer.prototype, 'update');
  for (const offer of [gone, module.getOffers('energy')[0]]) if (offer) module.updateState('energy', offer);
  expect(update).toHaveBeenCalledOnce();
  update.mockRestore();
  dynamic.clear();
  expect(ids()).toEqual(['a', 'b', 'c']);
  // @ts-expect-error There is no such kind.
  expect(module.getOffers('enrgy')).toEqual([]);
});
