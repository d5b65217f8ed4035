import { afterEach, expect, test } from 'vitest';
import { EventEmitter } from '../events/EventEmitter';
import { DI } from './DI';
import { DIInjectRegistry, Inject } from './Inject';
import { staticResolveOnce } from './staticResolveOnce';

class Widget {
  get emitter(): EventEmitter {
    return Inject(this, 'EventEmitter');
  }
}

afterEach(() => Inject.setRegistry(null));

test('each object resolves its own service once, at the first read, as soon as there is a registry', () => {
  const [one, two] = [new Widget(), new Widget()];
  expect(() => one.emitter).toThrow('Not found inject registry, need call Inject.setRegistry()');
  Inject.setRegistry(new DIInjectRegistry(new DI({ EventEmitter: DI.instance(EventEmitter) })));
  expect(one.emitter).toBe(one.emitter);
  expect(two.emitter).not.toBe(one.emitter);
  expect(Inject(one, 'EventEmitter', false)).not.toBe(one.emitter);
});

test('a method that resolves once serves all objects, and starts again only after a failure', async () => {
  let runs = 0;
  const start = staticResolveOnce(async () => {
    if (++runs === 1) throw new Error('offline');
    return runs;
  });
  const first = [start(), start()];
  expect(runs).toBe(0);
  await expect(Promise.all(first)).rejects.toThrow('offline');
  expect(await Promise.all([start(), start()])).toEqual([2, 2]);
  expect(await start()).toBe(2);
});
