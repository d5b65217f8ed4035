import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { isRecord } from '#core/data/records';
import { Fetch, type FetchOptions, FetchResponse } from '#core/http/Fetch';
import { type RunningServer, startServer } from '#server/startServer';
import { memoryStore } from '#system/storage';
import { system } from '#system/system';
import { WAIT } from '#system/testing/wait';
import { time } from '#system/time';
import { createProgram, type ProgramOptions, signIn } from '../testing/createProgram';
import type { User } from './User';

let folder: string;
let server: RunningServer;
const start = () => startServer({ port: 0, file: join(folder, 'players.json') });

beforeEach(async () => {
  folder = mkdtempSync(join(tmpdir(), 'players-'));
  server = await start();
});

afterEach(async () => {
  time.setNow(null);
  await server.close();
  rmSync(folder, { recursive: true });
});

const backendUrl = () => `http://127.0.0.1:${server.port}`;
const coin = (user: User, amount: number) => user.items.create({ spec: 'resources', name: 'coin', amount });
const coins = (user: User) => user.items.get('resources', 'coin')?.serialize().amount;

/** One run of the game on a device, which ends without notice. */
async function play(userId: string, store = memoryStore(), options: Partial<ProgramOptions> = {}) {
  const program = createProgram({ backendUrl: backendUrl(), store, run: async () => {}, ...options });
  const user = await signIn(program, userId);
  await program.create('MetaSyncService').syncData();
  return {
    user,
    store,
    storage: program.create('Storage'),
    gateway: program.create('ServiceGateway'),
    meta: program.create('MetaSyncService'),
    save: () => program.create('Autosave').save(),
  };
}

test('what happens is announced at once, and is one request on the wire', async () => {
  const sent = vi.fn<(url: string, options?: FetchOptions) => void>();
  const { user, gateway, meta, storage, save } = await play('anna', memoryStore(), {
    fetch: (url, options) => {
      sent(url, options);
      return Fetch(url, options);
    },
  });
  await save();
  await gateway.get('/users');
  sent.mockClear();

  const events: unknown[] = [];
  for (const event of ['charge', 'change:resources:coin', 'change'])
    user.items.on(event, (payload: object) => events.push([event, payload]));
  user.items.charge([coin(user, 5)], { sourced: 'test' });
  const item = user.items.get('resources', 'coin');
  expect(events).toEqual([
    ['change', item],
    ['change:resources:coin', item],
    ['charge', { items: [expect.objectContaining({ name: 'coin', amount: 5 })], sourced: 'test' }],
  ]);
  expect(await storage.getItem('user.items')).toContainEqual(item?.serialize());
  for (const order of [1, 2]) await meta.save({ orders: [order] });

  system.emit('hide');
  await save();
  expect(await gateway.get('/user/items')).toContainEqual(item?.serialize());
  expect(await gateway.get('/meta/common')).toEqual({ orders: [2] });
  const [[url, options] = []] = sent.mock.calls;
  expect(sent).toHaveBeenCalledTimes(3);
  expect(url).toMatch(/\/changes\?token=/);
  expect(JSON.parse(options?.body ?? '')).toMatchObject({
    changes: [
      {
        method: 'patch',
        path: '/user/item/resources/coin',
        body: [
          { op: 'replace', path: '/amount', value: '+=5' },
          { op: 'replace', path: '/updatedAt', value: item?.serialize().updatedAt },
        ],
      },
      { method: 'put', path: '/meta/common/orders', body: [2] },
    ],
  });
});

test('progress outlives restarts and a dead network, and belongs to one player of the device', async () => {
  const first = await play('anna');
  const { store } = first;
  expect(first.user.isFirstVisit).toBe(true);
  first.user.items.charge([
    coin(first.user, 5),
    first.user.items.create({ spec: 'entities', name: 'chest' }),
  ]);
  first.user.items.spend([coin(first.user, 3)]);
  first.user.settings.set('music', false);
  await first.save();

  const run = vi.fn(() => Promise.resolve());
  const second = await play('anna', store, { run, delay: 1 });
  const { user } = second;
  expect([coins(user), user.items.has('entities', 'chest'), user.isFirstVisit]).toEqual([12, true, false]);
  expect([user.settings.get('music'), user.settings.get('sound')]).toEqual([false, true]);

  await server.close();
  user.items.charge([coin(user, 30)]);
  await second.save();
  await vi.waitFor(
    () => expect(run).toHaveBeenCalledExactlyOnceWith('ShowNetworkErrorWindow', expect.anything()),
    WAIT,
  );
  server = await start();

  const boris = await play('boris', store);
  expect([coins(boris.user), boris.user.settings.get('music')]).toEqual([10, true]);
  boris.user.items.spend([coin(boris.user, 99)]);
  await boris.storage.clear();
  await boris.save();

  const third = await play('anna', store);
  expect(coins(third.user)).toBe(42);
  expect(await third.gateway.get('/user/items')).toEqual(third.user.items.serialize());
});

test.each([
  ['user.items', '<p>Welcome'],
  ['user.settings', '[]'],
  ['meta.common.board', '<p>Welcome'],
  ['meta.common.board', 'null'],
])(
  'a copy in which %s has become %s does not take the place of the one at the backend',
  async (key, damage) => {
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    const { user, store, storage, gateway, meta, save } = await play('anna');
    user.settings.set('music', false);
    user.items.charge([coin(user, 5)]);
    await meta.save({ board: ['chest'] });
    await save();
    // Requests go one after the other, so the one that saves has arrived.
    await gateway.get('/users');
    expect(await storage.getItem('version')).toEqual([expect.any(Number), expect.any(Number)]);
    await store.write(new Map([[`${user.id}.${key}`, damage]]));

    const canRead: ProgramOptions['canRead'] = (_services, _module, saved) => Array.isArray(saved);
    const next = await play('anna', store, { canRead });
    expect([coins(next.user), next.user.settings.get('music'), await next.meta.getLocal()]).toEqual([
      15,
      false,
      { board: ['chest'] },
    ]);
    warn.mockRestore();
  },
);

test('an unreadable time of writing costs nothing', async () => {
  const { user, store, save } = await play('anna');
  // The backend gets the first change at once, and the second one only after some seconds.
  for (const amount of [5, 30]) {
    user.items.charge([coin(user, amount)]);
    await save();
  }
  await store.write(new Map([[`${user.id}.user.items.$updatedAt`, '<p>Welcome']]));
  expect(coins((await play('anna', store)).user)).toBe(45);
});

test.each([
  ['whole', []],
  ['with an unreadable module', ['meta.common.board']],
  ['with an unreadable version', ['version']],
])(
  'a backend that has lost its players takes them back from their devices, %s',
  async (_, unreadable: readonly string[]) => {
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    const first = await play('anna');
    first.user.items.charge([coin(first.user, 490)]);
    await first.save();
    await first.store.write(new Map(unreadable.map((key) => [`${first.user.id}.${key}`, '<p>Welcome'])));
    await server.close();
    writeFileSync(join(folder, 'players.json'), '[{"id": "half');
    server = await start();
    const { user, save, gateway } = await play('anna', first.store);
    expect([user.id, coins(user)]).toEqual([first.user.id, 500]);
    user.items.charge([coin(user, 5)]);
    await save();
    await gateway.get('/users');
    expect(coins((await play('anna')).user)).toBe(505);
    // The device's copy is whole again, so it is the valid one.
    user.items.charge([coin(user, 30)]);
    await save();
    expect(coins((await play('anna', first.store)).user)).toBe(535);
    warn.mockRestore();
  },
);

test.each([
  ['an empty page', '', 'text/html'],
  ['null', 'null', 'application/json'],
  ['a record of its own', '{}', 'application/json'],
])('%s from another network in place of the backend is asked for again', async (_, text, type) => {
  let isForeign = true;
  /** Every other request reaches the backend. */
  const fetch: typeof Fetch = (url, options) => {
    isForeign = !isForeign;
    if (!isForeign || url.includes('/auth')) return Fetch(url, options);
    const headers: [string, string][] = [['Content-Type', type]];
    const page = { status: 200, statusText: 'OK', url, headers, text, bytes: new Uint8Array() };
    return Promise.resolve(new FetchResponse(page));
  };
  const { store, ...first } = await play('anna');
  first.user.items.charge([coin(first.user, 5)]);
  await first.save();
  const { user, save, gateway } = await play('anna', store, { fetch, delay: 1 });
  expect([user.id, coins(user)]).toEqual([first.user.id, 15]);
  user.items.charge([coin(user, 5)]);
  await save();
  await gateway.get('/users', isRecord);
  expect(coins((await play('anna')).user)).toBe(20);
});

test('a device that was offline goes on from its own copy, unless another one has played since', async () => {
  // If the tablet had the time to save its progress, it would count as having played.
  time.setNow(Date.now());
  /** Earns coins while the backend cannot be reached, and a chest that is never sent to it. */
  const playOffline = async ({ user, meta, save }: Awaited<ReturnType<typeof play>>, amount: number) => {
    user.items.charge([coin(user, amount), user.items.create({ spec: 'entities', name: 'chest' })]);
    await meta.save({ orders: 'phone' });
    await save();
  };
  let isOnline = true;
  const network = {
    fetch: ((...request) => (isOnline ? Fetch(...request) : new Promise(() => {}))) as typeof Fetch,
  };
  const phone = await play('anna', memoryStore(), network);
  isOnline = false;
  await playOffline(phone, 5);

  const tablet = memoryStore();
  expect(coins((await play('anna', tablet)).user)).toBe(10);
  isOnline = true;
  const again = await play('anna', phone.store, network);
  expect([coins(again.user), await again.meta.getLocal()]).toEqual([15, { orders: 'phone' }]);
  isOnline = false;
  await playOffline(again, 100);

  const other = await play('anna', tablet);
  expect(coins(other.user)).toBe(15);
  other.user.items.charge([coin(other.user, 1)]);
  await other.meta.save({ orders: 'tablet' });
  await other.save();
  await other.gateway.get('/users');
  isOnline = true;
  const { user, meta } = await play('anna', phone.store);
  expect([coins(user), await meta.getLocal(), user.items.has('entities', 'chest')]).toEqual([
    16,
    { orders: 'tablet' },
    true,
  ]);
});
