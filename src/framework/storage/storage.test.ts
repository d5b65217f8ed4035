import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { memoryStore } from '#system/storage';
import { system } from '#system/system';
import { time } from '#system/time';
import { DelayCallProxyHandler } from './DelayCallProxyHandler';
import { LocalStorage } from './LocalStorage';
import { ObjectStorageAdapter, RawStorageAdapter } from './StorageAdapter';

beforeEach(() => time.setNow(0));
afterEach(() => time.setNow(null));

test('players of one device see their own keys, and all those from before sign-in', async () => {
  const store = memoryStore();
  const open = (prefix?: string) => new LocalStorage({ store, prefix });
  await open().setItem('agreedGDPR', true);
  await open().clear();
  await open('4').setItem('user.items', [1]);
  await open('42').setItem('user.items', false);
  expect(store.get('42.user.items')).toBe('false');
  expect([await open('4').getKeys(), await open('7').getKeys()]).toEqual([['user.items'], []]);
  await open('4').clear();
  expect(await open('4').getItem('user.items')).toBeNull();
  expect(await open('42').getItem('user.items')).toBe(false);
  expect(await open().getItem('agreedGDPR')).toBe(true);
});

test('a damaged value reads as none, with a warning', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const store = memoryStore();
  store.set('a', '{"half');
  expect(await new LocalStorage({ store }).getItem('a')).toBeNull();
  expect(warn).toHaveBeenCalledOnce();
  warn.mockRestore();
});

function delayedStorage() {
  const store = memoryStore();
  const handler = new DelayCallProxyHandler<LocalStorage>({ proxyMethod: 'setItem', delay: 2000 });
  return { store, storage: new Proxy(new LocalStorage({ store }), handler) };
}

test('of each key the last write of a burst is stored, after its own delay', async () => {
  const { store, storage } = delayedStorage();
  const dropped = storage.setItem('a', 1);
  time.setNow(500);
  void storage.setItem('a', 2);
  time.setNow(600);
  const written = storage.setItem('b', 3);
  const stored = (now: number) => {
    time.setNow(now);
    return [store.get('a'), store.get('b')];
  };
  expect(stored(2499)).toEqual([null, null]);
  expect(stored(2500)).toEqual(['2', null]);
  expect(stored(2599)).toEqual(['2', null]);
  expect(stored(2600)).toEqual(['2', '3']);
  expect([await dropped, await written]).toEqual([null, undefined]);
  expect(await storage.getItem('b')).toBe(3);
});

test('what waits is written when the player leaves, once', () => {
  const { store, storage } = delayedStorage();
  void storage.setItem('a', 1);
  system.emit('hide');
  expect(store.get('a')).toBe('1');
  store.remove('a');
  time.setNow(10_000);
  expect(store.get('a')).toBeNull();
});

test('a copy of a resource carries the local time of its writing', async () => {
  const storage = new LocalStorage({ store: memoryStore() });
  const adapter = new RawStorageAdapter({ storage, root: 'user', prefix: 'items' });
  expect(await adapter.getSyncData()).toEqual({ data: null, updatedAt: null });
  time.setNow(Date.UTC(2024, 0, 30, 14, 5, 9));
  await adapter.setData([1]);
  expect(await storage.getKeys()).toEqual([]);
  expect(await storage.getItem('user.items')).toEqual([1]);
  expect(await storage.getItem('user.items.$updatedAt')).toMatch(
    /^[A-Z][a-z]{2} Jan \d\d 2024 \d\d:\d\d:09 GMT[+-]\d{4} \(.+\)$/,
  );
});

test('a record is kept field by field', async () => {
  const storage = new LocalStorage({ store: memoryStore(), prefix: 'anna' });
  const adapter = new ObjectStorageAdapter({ storage, root: 'meta', prefix: 'common' });
  await storage.setItem('meta.commonplace', 'another resource');
  await adapter.setData({ tasks: { day: 3 }, map: 0 });
  await adapter.setData({ orders: [1] });
  expect(await adapter.getData()).toEqual({ tasks: { day: 3 }, orders: [1] });
});
