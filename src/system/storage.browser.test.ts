import { afterEach, expect, test } from 'vitest';
import { deviceStore, memoryStore } from './storage';

afterEach(() => localStorage.clear());

test.each([
  ['the device', deviceStore],
  ['memory', memoryStore()],
])('%s takes any key, also one that names a member of its own', (_, store) => {
  for (const key of ['length', 'getItem', '__proto__', '']) {
    expect(store.get(key)).toBeNull();
    store.set(key, `text of ${key}`);
    expect(store.get(key)).toBe(`text of ${key}`);
  }
  store.remove('getItem');
  expect(store.keys().sort()).toEqual(['', '__proto__', 'length']);
});
