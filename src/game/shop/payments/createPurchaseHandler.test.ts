import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import type { DI } from '#core/di/DI';
import { ProgressGateway } from '#framework/sync/ProgressGateway';
import { createProgram, signIn } from '#framework/testing/createProgram';
import { amountOf } from '#game/player/amountOf';
import { boardItems } from '#game/testing/newItems';
import { PLAYER } from '#game/testing/storeWith';
import { startServer } from '#server/startServer';
import { type KeyValueStore, memoryStore } from '#system/storage';
import { settle } from '#system/testing/settle';
import { moneyProducts } from '../offers/products';
import { createPurchaseHandler } from './createPurchaseHandler';

afterEach(() => vi.restoreAllMocks());

const pack = moneyProducts.find(({ key }) => key === 'hard_currency_offer_1')!;

const deliverTo = (program: DI, transactionId: string) =>
  createPurchaseHandler({
    userManager: program.create('UserManager'),
    gateway: { submit: async () => null },
    autosave: program.create('Autosave'),
    progress: program.create('ProgressGateway'),
  })({ type: 'store', productId: pack.key, payload: {}, transactionId }, pack);

/** Starts the game once, while the store still has these payments. */
async function start(store: KeyValueStore, ...payments: readonly string[]) {
  const program = createProgram({ store, ...boardItems, run: async () => {} });
  const user = program.create('User');
  program.create('UserManager').setCurrentUser(user);
  program.create('Storage').setPrefix(PLAYER);
  await user.items.init();
  const areNew: boolean[] = [];
  for (const transactionId of payments) areNew.push(await deliverTo(program, transactionId));
  return { areNew, crystals: amountOf(user.items, 'crystal') };
}

test('a payment brings its goods only once, even if the store still has it at a later start', async () => {
  const store = memoryStore();
  expect(await start(store, '1', '1')).toEqual({ areNew: [true, false], crystals: 200 });
  expect(await start(store, '1', '2')).toEqual({ areNew: [false, true], crystals: 300 });
});

test('payments without a number count as different ones', async () => {
  expect(await start(memoryStore(), '', '')).toEqual({ areNew: [true, true], crystals: 300 });
});

test('a payment stays with the store until the device or the backend has its goods', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(ProgressGateway.prototype, 'flush').mockRejectedValue(new Error('No network'));
  const full = { ...memoryStore(), write: () => Promise.reject(new Error('No room')) };
  await expect(start(full, '1')).rejects.toThrow('No network');
});

test('goods that were paid for just before the phone died are there on the tablet', async () => {
  const server = await startServer({ port: 0 });
  onTestFinished(() => server.close());
  const backendUrl = `http://127.0.0.1:${server.port}`;
  const open = () => createProgram({ backendUrl, store: memoryStore(), ...boardItems, run: async () => {} });
  const phone = open();
  await signIn(phone, 'anna');
  // What comes next would wait for some seconds.
  await phone.create('Autosave').save();
  await deliverTo(phone, '1');
  await settle();
  // Requests go one after the other, so those before this one have arrived.
  await phone.create('ServiceGateway').get('/users');
  expect(amountOf((await signIn(open(), 'anna')).items, 'crystal')).toBe(200);
});
