import { expect, test, vi } from 'vitest';
import type { StoreProduct, StorePurchase } from '#system/plugins';
import { PaymentService } from './PaymentService';

const goods = (key: string) => ({ key, currency: 'USD', price: 1.99, priceText: '1.99 USD', isSold: true });
const paid = (productId: string, transactionId: string): StorePurchase => ({ productId, transactionId });

/** A store that holds these payments, and sells for as long as nobody cancels. */
function openStore(...held: StorePurchase[]) {
  const delivered: string[] = [];
  const game = { delivered, locks: 0, refused: new Set<string>(), isCancelled: false };
  const store = {
    init: async () => {},
    getProducts: async (ids: readonly string[]): Promise<StoreProduct[]> =>
      ids.map((productId) => ({ productId })),
    getPurchases: async () => [...held],
    async purchase(id: string) {
      if (game.isCancelled) throw new Error('Cancelled');
      const purchase = paid(id, 'new');
      held.push(purchase);
      return purchase;
    },
    async consume(id: string) {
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
    deliver: async ({ transactionId }) => {
      if (game.refused.has(transactionId)) throw new Error('Refused');
      delivered.push(transactionId);
    },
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
  expect([small, large]).toEqual([
    { key: 'small', currency: 'EUR', price: 1.23, priceText: '1,23 €', isSold: true },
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
  const { payments, game, held } = openStore(paid('small', 'held'));
  const [small] = payments.getProducts();
  game.isCancelled = true;
  await Promise.allSettled([
    isStarting ? payments.init().then(() => payments.sync()) : payments.purchase(small!),
    payments.purchase(small!),
  ]);
  expect([game.delivered, held, game.locks]).toEqual([['held'], [], 0]);
});

test('what is refused stays with the store, frees the screen, and holds up nothing else', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { payments, game, held } = openStore(
    paid('small', 'bad'),
    paid('gone', 'old'),
    paid('large', 'good'),
  );
  game.refused.add('bad');
  await payments.sync();
  expect([game.delivered, held.map(({ transactionId }) => transactionId)]).toEqual([
    ['good'],
    ['bad', 'old'],
  ]);
  expect(warn).toHaveBeenCalledOnce();
  await expect(payments.purchase(payments.getProducts()[0]!)).rejects.toThrow('Refused');
  expect(game.locks).toBe(0);
  warn.mockRestore();
});
