import { afterEach, expect, test, vi } from 'vitest';
import type * as storage from './storage';
import { deviceStore, memoryStore } from './storage';
import { WAIT } from './testing/wait';

const stores = [
  ['the device', deviceStore],
  ['memory', memoryStore()],
] as const;

/** Loads a second copy of the module, as another tab does. */
async function openTab(name: string) {
  const address = `./storage.ts?${name}`;
  return (await import(/* @vite-ignore */ address)) as typeof storage;
}

afterEach(() => vi.restoreAllMocks());

test.each(stores)('%s takes any key, and several at once', async (_, store) => {
  const keys = ['length', 'getItem', '__proto__', ''];
  for (const key of keys) expect(await store.get(key)).toBeNull();
  const written = store.write(new Map(keys.map((key) => [key, `text of ${key}`])));
  expect(await store.get('__proto__')).toBe('text of __proto__');
  await written;
  await store.write(
    new Map([
      ['getItem', null],
      ['length', '5'],
    ]),
  );
  expect((await store.keys()).sort()).toEqual(['', '__proto__', 'length']);
  expect(await store.get('length')).toBe('5');
});

test('a browser that forbids storage is told of once, and the game plays on in memory', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(indexedDB, 'open').mockImplementation(() => {
    throw new DOMException('Access is denied', 'SecurityError');
  });
  vi.spyOn(HTMLIFrameElement.prototype, 'contentWindow', 'get').mockReturnValue(window);
  const { deviceStore: store } = await openTab('forbidden');
  await store.write(new Map([['coins', '5']]));
  expect([await store.get('coins'), await store.keys()]).toEqual(['5', ['coins']]);
  expect(warn).toHaveBeenCalledOnce();
});

test('a browser that has lost its databases stores the next write all the same, and reads it', async () => {
  const { deviceStore: store } = await openTab('returned');
  await store.write(new Map([['coins', '5']]));
  // Safari does both after some time in the background.
  const lose = () =>
    vi.spyOn(IDBDatabase.prototype, 'transaction').mockImplementationOnce(function (
      this: IDBDatabase,
      ...args
    ) {
      this.close();
      return this.transaction(...args);
    });
  vi.spyOn(indexedDB, 'open').mockImplementation(() => {
    throw new DOMException('Connection lost', 'UnknownError');
  });
  const warn = vi.spyOn(console, 'warn');
  lose();
  await expect(store.write(new Map([['coins', '6']]))).rejects.toThrow();
  await store.write(new Map([['coins', '7']]));
  lose();
  expect(await store.get('coins')).toBe('7');
  expect(warn).not.toHaveBeenCalled();
});

test('a write that Safari completes without its texts, since the player has left the page, counts as refused', async () => {
  const { put } = IDBObjectStore.prototype;
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (this: IDBObjectStore, ...text) {
    const request = put.apply(this, text);
    request.onsuccess = () => request.dispatchEvent(new Event('error', { bubbles: true }));
    return request;
  });
  await expect(deviceStore.write(new Map([['coins', '5']]))).rejects.toThrow();
});

test('Firefox tells no page that has slept how its requests have ended: a write counts as refused, a reading is repeated', async () => {
  vi.spyOn(IDBTransaction.prototype, 'oncomplete', 'set').mockImplementationOnce(() => {});
  vi.spyOn(IDBRequest.prototype, 'onsuccess', 'set').mockImplementationOnce(() => {});
  const written = deviceStore.write(new Map([['coins', '5']]));
  const read = deviceStore.get('coins');
  // Both have begun when this continues.
  await Promise.resolve();
  window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  await expect(written).rejects.toThrow();
  expect(await read).toBe('5');
});

test('the program that opened the store before hears that another one has taken it over', async () => {
  const { deviceStore: other } = await openTab('other');
  const [first, second] = [vi.fn(), vi.fn()];
  deviceStore.claim(first);
  other.claim(second);
  await vi.waitFor(() => expect(first).toHaveBeenCalledOnce(), WAIT);
  expect(second).not.toHaveBeenCalled();
});

test('a program that gets no messages can ask whether another one has taken the store over', async () => {
  const { deviceStore: other } = await openTab('meanwhile');
  vi.spyOn(BroadcastChannel.prototype, 'postMessage').mockReturnValue();
  const seen: boolean[] = [];
  for (const store of [deviceStore, other]) {
    store.claim(() => {});
    // The device has stored the claim before it answers.
    await store.get('coins');
    seen.push(await deviceStore.isOwned(), await other.isOwned());
  }
  expect(seen).toEqual([true, true, false, true]);
});
