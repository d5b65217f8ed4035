import { expect, test, vi } from 'vitest';
import { Collection } from './Collection';
import { EventRouter } from './EventRouter';
import { Pool } from './Pool';
import { handler, Signal } from './Signal';

test('an emission runs one handler after another, without those that come later, and ends at a failure', async () => {
  const signal = new Signal<[string]>();
  const seen: string[] = [];
  signal.on(handler(async (text) => (await Promise.resolve(), seen.push(`slow ${text}`))));
  signal.on(handler((text) => seen.push(`quick ${text}`)));
  const emission = signal.emit('a');
  signal.on(handler(() => Promise.reject(new Error('late'))));
  signal.off(handler(() => null));
  expect(seen).toEqual([]);
  await emission;
  expect(seen).toEqual(['slow a', 'quick a']);
  await expect(signal.emit('b')).rejects.toThrow('late');
});

test('what is added to a collection while all is removed stays', async () => {
  const collection = new Collection(['a', 'b']);
  const removed: string[] = [];
  collection.onRemove.on(
    handler((from, item) => {
      removed.push(item);
      void from.push(`${item}!`);
    }),
  );
  await collection.removeAll();
  await collection.remove('unknown');
  expect([removed, [...collection]]).toEqual([
    ['a', 'b', 'unknown'],
    ['a!', 'b!', 'unknown!'],
  ]);
});

test('a pool hands out what came back last', () => {
  const make = vi.fn(() => ({ init: vi.fn(), release: vi.fn() }));
  const pool = new Pool({ get: make }, 1);
  const object = pool.get();
  pool.push(object);
  expect(pool.get('again')).toBe(object);
  expect(object.init).toHaveBeenLastCalledWith('again');
  expect(object.release).toHaveBeenCalledOnce();
  pool.get();
  expect(make).toHaveBeenCalledTimes(2);
});

test('a handler of a router that leaves is off all its events, and hides no other', () => {
  const calls: string[] = [];
  const leaving = { isRemove: true, exec: (event: string) => void calls.push(`leaving ${event}`) };
  const staying = { isRemove: false, exec: (event: string) => void calls.push(`staying ${event}`) };
  const router = new EventRouter([
    { events: ['a', 'b'], handler: leaving },
    { events: ['a', 'b'], handler: staying },
  ]);
  for (const event of ['a', 'b', 'nobody']) router.trigger(event);
  expect(calls).toEqual(['leaving a', 'staying a', 'staying b']);
});
