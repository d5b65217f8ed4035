import { expect, test, vi } from 'vitest';
import type { StoreProduct, StorePurchase } from '#system/plugins';
import { settle } from '#system/testing/settle';
import { time } from '#system/time';
import { PaymentService, type PaymentServiceOptions, type StoreGoods } from './PaymentService';

const dollars = { price: 1.99, priceText: '1.99 USD' };
const goods = (key: string) => ({
  key,
  currency: 'USD',
  ...dollars,
  prices: { USD: dollars },
  isSold: true,
});
const paid = (productId: string, transactionId: string): StorePurchase => ({ productId, transactionId });

/** A store that holds these payments, and sells until the test sets `isCancelled`. */
function openStore(held: StorePurchase[] = [], options: Partial<PaymentServiceOptions<StoreGoods>> = {}) {
  const delivered: string[] = [];
  let count = 0;
  const game = {
    delivered,
    locks: 0,
    refused: new Set<string>(),
    isCancelled: false,
    isStuck: false,
    touch: () => {},
  };
  const store = {
    init: async () => {},
    getProducts: async (ids: readonly string[]): Promise<StoreProduct[]> =>
      ids.map((productId) => ({ productId })),
    getPurchases: async () => [...held],
    async purchase(id: string) {
      if (game.isCancelled) throw new Error('Cancelled');
      const purchase = paid(id, String(++count));
      held.push(purchase);
      return purchase;
    },
    async consume(id: string) {
      if (game.isStuck) throw new Error('Busy');
      const [purchase] = held.splice(
        held.findIndex(({ productId }) => productId === id),
        1,
      );
      return purchase!;
    },
  };
  const payments = new PaymentService({
    store,
    storeType: 'google-play',
    catalogue: [goods('small'), goods('large')],
    describe: ({ key }) => ({ id: key }),
    screenLocker: { lock: async () => void game.locks++, unlock: async () => void game.locks-- },
    nextTouch: () => new Promise<void>((resolve) => (game.touch = resolve)),
    deliver: async ({ transactionId }) => {
      if (game.refused.has(transactionId)) throw new Error('Refused');
      const isNew = !delivered.includes(transactionId);
      if (isNew) delivered.push(transactionId);
      return isNew;
    },
    ...options,
  });
  return { payments, store, held, game };
}

test('the store decides what is sold, and at what price', async () => {
  const { payments, store } = openStore();
  const [small, large] = payments.getProducts();
  store.getProducts = async () => [
    { productId: 'small', currencyCode: 'EUR', price: '1,23 €', priceMicros: 1_234_567 },
  ];
  await payments.init();
  const euros = { price: 1.23, priceText: '1,23 €' };
  expect([small, large]).toEqual([
    {
      key: 'small',
      currency: 'EUR',
      ...euros,
      prices: { USD: dollars, EUR: euros },
      isSold: true,
    },
    { ...goods('large'), isSold: false },
  ]);
  store.init = () => Promise.reject(new Error('No store'));
  await expect(payments.init()).rejects.toThrow('No store');
  expect(payments.isAvailable()).toBe(false);
});

test.each([
  ['two quick taps', false],
  ['a tap while the start still asks the store', true],
])('what the store holds is delivered once, after %s', async (_, isStarting) => {
  const { payments, game, held } = openStore([paid('small', 'held')]);
  const [small] = payments.getProducts();
  game.isCancelled = true;
  await Promise.allSettled([
    isStarting ? payments.init().then(() => payments.sync()) : payments.purchase(small!),
    payments.purchase(small!),
  ]);
  expect([game.delivered, held, game.locks]).toEqual([['held'], [], 0]);
});

test.each(['init', 'getProducts', 'getPurchases', 'consume'] as const)(
  'a store that never answers "%s" does not keep the screen',
  async (question) => {
    const { payments, store, game } = openStore();
    store[question] = () => new Promise<never>(() => {});
    time.setNow(0);
    const start = Promise.allSettled([payments.init(), payments.sync()]);
    const purchase = Promise.allSettled([payments.purchase(payments.getProducts()[0]!)]);
    for (let minute = 1; minute <= 3; minute++) {
      await settle();
      time.setNow(minute * 60_000);
    }
    await Promise.all([start, purchase]);
    expect(game.locks).toBe(0);
    time.setNow(null);
  },
);

test('while the store is silent, a player who is back plays on, can buy something else, and pays once', async () => {
  const { payments, store, game } = openStore();
  const [small, large] = payments.getProducts();
  const { purchase } = store;
  let answer = () => {};
  store.purchase = async (id) => {
    if (id === 'small') await new Promise<void>((resolve) => (answer = resolve));
    return purchase(id);
  };
  const late = vi.fn();
  payments.events.on(PaymentService.EVENT_PAYMENT_LATE, late);
  time.setNow(0);
  const first = payments.purchase(small!);
  const locks: number[] = [];
  for (const seconds of [10, 600, 603]) {
    await settle();
    time.setNow(seconds * 1000);
    await settle();
    locks.push(game.locks);
    if (seconds === 600) game.touch();
  }
  expect([locks, late.mock.calls.length]).toEqual([[1, 1, 0], 1]);
  await payments.purchase(large!);
  const second = payments.purchase(small!);
  await settle();
  expect([game.locks, game.delivered, late.mock.calls.length]).toEqual([0, ['1'], 2]);
  answer();
  await Promise.all([first, second]);
  expect(game.delivered).toEqual(['1', '2']);
  time.setNow(null);
});

test.each([
  ['until the player has the goods', true],
  ['only until the store has answered', false],
])('the screen is locked %s', async (_, unlockByConsume) => {
  const locks: number[] = [];
  const deliver = async () => {
    await settle();
    return locks.push(game.locks) > 0;
  };
  const { payments, game } = openStore([], { unlockByConsume, deliver });
  await payments.purchase(payments.getProducts()[0]!);
  expect([...locks, game.locks]).toEqual([unlockByConsume ? 1 : 0, 0]);
});

test('a start during a purchase leaves its delivery to the purchase', async () => {
  let give = () => {};
  const given = new Promise<boolean>((resolve) => (give = () => resolve(true)));
  const deliver = vi.fn(() => given);
  const { payments } = openStore([], { deliver });
  const purchase = payments.purchase(payments.getProducts()[0]!);
  await settle();
  const start = payments.sync();
  await settle();
  give();
  expect([await start, await purchase, deliver.mock.calls.length]).toEqual([[], undefined, 1]);
});

test('what the store does not let go of is delivered once, and paid anew by whoever buys it again', async () => {
  const { payments, game, held } = openStore();
  const [small] = payments.getProducts();
  game.isStuck = true;
  for (const _ of ['first', 'second']) await expect(payments.purchase(small!)).rejects.toThrow('Busy');
  expect([game.delivered, held.length]).toEqual([['1'], 1]);
  game.isStuck = false;
  await payments.purchase(small!);
  expect([game.delivered, held, game.locks]).toEqual([['1', '2'], [], 0]);
});

test('each step is told, and its end also after a failure', async () => {
  const { payments, game } = openStore();
  const announce = vi.spyOn(payments.events, 'announce');
  const [small] = payments.getProducts();
  await payments.purchase(small!);
  game.isCancelled = true;
  await expect(payments.purchase(small!)).rejects.toThrow('Cancelled');
  const [bought, cancelled] = [
    'paymentBegin purchaseBegin purchaseComplete purchaseEnd consumeBegin consumeComplete consumeEnd paymentComplete paymentEnd',
    'paymentBegin purchaseBegin purchaseEnd paymentEnd',
  ];
  expect(announce.mock.calls.map(([event]) => event).join(' ')).toBe(`${bought} ${cancelled}`);
});

test('what is refused stays with the store, frees the screen, and holds up nothing else', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { payments, game, held } = openStore([
    paid('small', 'bad'),
    paid('gone', 'old'),
    paid('large', 'good'),
  ]);
  game.refused.add('bad');
  expect(await payments.sync()).toEqual([payments.getProducts()[1]]);
  expect([game.delivered, held.map(({ transactionId }) => transactionId)]).toEqual([
    ['good'],
    ['bad', 'old'],
  ]);
  expect(warn).toHaveBeenCalledOnce();
  await expect(payments.purchase(payments.getProducts()[0]!)).rejects.toThrow('Refused');
  expect(game.locks).toBe(0);
  warn.mockRestore();
});
