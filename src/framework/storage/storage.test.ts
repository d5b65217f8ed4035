import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { memoryStore } from '#system/storage';
import { system } from '#system/system';
import { time } from '#system/time';
import { Autosave } from './Autosave';
import { DelayCallProxyHandler } from './DelayCallProxyHandler';
import { LocalStorage } from './LocalStorage';
import { RuntimeStorage } from './RuntimeStorage';
import { ObjectStorageAdapter, RawStorageAdapter } from './StorageAdapter';

beforeEach(() => time.setNow(0));
afterEach(() => {
  time.setNow(null);
  vi.restoreAllMocks();
});

/** One run of a program on a device. */
function start(store = memoryStore()) {
  const onLost = vi.fn();
  const autosave = new Autosave({ store, onLost });
  return { store, onLost, autosave, storage: new LocalStorage({ autosave }) };
}

test('players of one device see their own keys, and all those from before sign-in', async () => {
  const { store, autosave, storage } = start();
  await storage.setItem('agreedGDPR', true);
  await storage.clear();
  for (const [player, items] of [
    [4, [1]],
    [42, false],
  ] as const) {
    storage.setPrefix(player);
    await storage.setItem('user.items', items);
  }
  await autosave.save();
  expect(await store.get('42.user.items')).toBe('false');

  const next = start(store);
  expect(await next.storage.getItem('agreedGDPR')).toBe(true);
  next.storage.setPrefix(7);
  expect(await next.storage.getKeys()).toEqual([]);
  next.storage.setPrefix(4);
  await next.storage.clear();
  expect([await next.storage.getKeys(), await next.storage.getItem('user.items')]).toEqual([[], null]);
  next.storage.setPrefix(42);
  expect(await next.storage.getItem('user.items')).toBe(false);
});

test('a damaged value reads as none, with a warning', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { store, storage } = start();
  await store.write(new Map([['a', '{"half']]));
  expect(await storage.getItem('a')).toBeNull();
  expect(warn).toHaveBeenCalledOnce();
});

test('all that changes is written together, as it is a second after the first change', async () => {
  const { store, autosave, storage } = start();
  const write = vi.spyOn(store, 'write');
  autosave.on(Autosave.EVENT_SAVE, () => void storage.setItem('timer', 3));
  const board = { items: 1 };
  await storage.setItem('board', board);
  for (const now of [300, 600, 900]) {
    time.setNow(now);
    await storage.setItem('coins', now);
  }
  board.items = 2;
  expect([await storage.getItem('coins'), await storage.getKeys()]).toEqual([900, []]);
  expect(write).not.toHaveBeenCalled();
  time.setNow(1000);
  expect(write.mock.calls).toEqual([
    [
      new Map([
        ['board', '{"items":2}'],
        ['coins', '900'],
        ['timer', '3'],
      ]),
    ],
  ]);
  time.setNow(10_000);
  expect(write).toHaveBeenCalledOnce();
});

test('nothing waits when the player leaves, not even what others set at that moment', async () => {
  const { store, storage } = start();
  const handler = new DelayCallProxyHandler<LocalStorage>({ proxyMethod: 'setItem', delay: 2000 });
  void new Proxy(storage, handler).setItem('events', [1]);
  await storage.setItem('coins', 5);
  system.emit('hide');
  await vi.waitFor(async () => expect(await store.keys()).toEqual(['coins', 'events']));
});

test('a value that JSON refuses is named, and keeps no other from being saved', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { store, autosave, storage } = start();
  await storage.setItem('board', 1);
  await autosave.save();
  await storage.setItem('board', 2n);
  await storage.setItem('coins', 5);
  await autosave.save();
  expect([await store.get('board'), await store.get('coins')]).toEqual(['1', '5']);
  expect(warn.mock.calls).toEqual([['Cannot be saved: board', expect.any(TypeError)]]);
});

test('what the device refuses still counts, and goes with the next write', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { store, autosave, storage } = start();
  vi.spyOn(store, 'write').mockRejectedValueOnce(new Error('No room'));
  for (const key of ['a', 'b']) await storage.setItem(key, 1);
  await autosave.save();
  expect(warn).toHaveBeenCalledOnce();
  expect([await storage.getItem('a'), await store.keys()]).toEqual([1, []]);
  await storage.setItem('a', 2);
  await autosave.save();
  expect([await store.get('a'), await store.get('b')]).toEqual(['2', '1']);
});

test('what the device refuses is written again, even if the player changes nothing more', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { store, autosave, storage } = start();
  vi.spyOn(store, 'write').mockRejectedValueOnce(new Error('No room'));
  await storage.setItem('coins', 5);
  await autosave.save();
  time.setNow(1000);
  await vi.waitFor(async () => expect(await store.get('coins')).toBe('5'));
});

test('what the device refuses late does not take the place of what it has stored since', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { store, autosave, storage } = start();
  let refuse = (_reason: Error) => {};
  vi.spyOn(store, 'write').mockReturnValueOnce(new Promise((_, reject) => (refuse = reject)));
  for (const key of ['coins', 'map']) await storage.setItem(key, 1);
  const first = autosave.save();
  await storage.setItem('coins', 2);
  const second = autosave.save();
  await vi.waitFor(async () => expect(await store.get('coins')).toBe('2'));
  refuse(new Error('No room'));
  // The second write has failed, too, since the values of the first are not stored.
  expect([await first, await second, await autosave.save()]).toEqual([false, false, true]);
  expect([await store.get('coins'), await store.get('map')]).toEqual(['2', '1']);
});

test('once the game is opened in another tab, this one stores nothing more and says so', async () => {
  const first = start();
  first.storage.setPrefix('anna');
  first.storage.setPrefix('anna');
  await first.storage.setItem('coins', 5);
  const second = start(first.store);
  expect(first.onLost).not.toHaveBeenCalled();
  second.storage.setPrefix('anna');
  expect(first.onLost).toHaveBeenCalledOnce();
  await first.storage.setItem('coins', 6);
  expect(await first.autosave.save()).toBe(false);
  time.setNow(10_000);
  expect(await first.store.keys()).toEqual([]);
});

test('a page that is shown again writes nothing until it knows that the store is still its own', async () => {
  const { store, onLost, autosave, storage } = start();
  const isOwned = vi.spyOn(store, 'isOwned');
  const stored = async (coins: number, now: number) => {
    await storage.setItem('coins', coins);
    for (let turn = 0; turn < 2; turn++) system.emit('show');
    // This write is due before the device answers.
    const isSaved = await autosave.save();
    time.setNow(now);
    await autosave.save();
    return [isSaved, await store.get('coins'), onLost.mock.calls.length];
  };
  expect(await stored(5, 1000)).toEqual([false, '5', 0]);
  isOwned.mockResolvedValue(false);
  expect(await stored(6, 2000)).toEqual([false, '5', 1]);
});

test('of each key the last write of a burst is passed on, after its own delay', async () => {
  const setItem = vi.fn((_key: string, _value: number) => Promise.resolve('done'));
  const handler = new DelayCallProxyHandler<{ setItem: typeof setItem }>({
    proxyMethod: 'setItem',
    delay: 2000,
  });
  const storage = new Proxy({ setItem }, handler);
  const dropped = storage.setItem('a', 1);
  time.setNow(500);
  void storage.setItem('a', 2);
  time.setNow(600);
  const written = storage.setItem('b', 3);
  time.setNow(2499);
  expect(setItem).not.toHaveBeenCalled();
  time.setNow(2500);
  expect(setItem.mock.calls).toEqual([['a', 2]]);
  time.setNow(2600);
  expect(setItem).toHaveBeenLastCalledWith('b', 3);
  expect([await dropped, await written]).toEqual([null, 'done']);
});

test('a copy of a resource carries the local time of its writing', async () => {
  const { storage } = start();
  storage.setPrefix('anna');
  const adapter = new RawStorageAdapter({ storage, root: 'user', prefix: 'items' });
  expect(await adapter.getSyncData()).toEqual({ data: null, updatedAt: null });
  time.setNow(Date.UTC(2024, 0, 30, 14, 5, 9));
  await adapter.setData([1]);
  expect(await storage.getKeys()).toEqual(['user.items', 'user.items.$updatedAt']);
  expect(await storage.getItem('user.items')).toEqual([1]);
  expect(await storage.getItem('user.items.$updatedAt')).toMatch(
    /^[A-Z][a-z]{2} Jan \d\d 2024 \d\d:\d\d:09 GMT[+-]\d{4} \(.+\)$/,
  );
});

test('a record is kept field by field', async () => {
  const { storage } = start();
  storage.setPrefix('anna');
  const adapter = new ObjectStorageAdapter({ storage, root: 'meta', prefix: 'common' });
  await storage.setItem('meta.commonplace', 'another resource');
  await adapter.setData({ tasks: { day: 3 }, map: 0 });
  await adapter.setData({ orders: [1] });
  expect(await adapter.getData()).toEqual({ tasks: { day: 3 }, orders: [1] });
});

test.each([
  ['value', RawStorageAdapter],
  ['record', ObjectStorageAdapter],
])('a %s without a place of its own is found again', async (_, Adapter) => {
  const adapter = new Adapter({ storage: new RuntimeStorage() });
  await adapter.setData({ day: 3 });
  expect(await adapter.getSyncData()).toEqual({ data: { day: 3 }, updatedAt: new Date(0).toString() });
});
