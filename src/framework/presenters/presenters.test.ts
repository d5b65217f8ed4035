import { expect, test, vi } from 'vitest';
import type { Presenter } from './Presenter';
import { PresenterManager } from './PresenterManager';
import type { PresenterOptions } from './Presenters';

/** The tests use keys that are not in `Presenters`. */
const managerOf = (presenters: Readonly<Record<string, Presenter>>) => new PresenterManager({ presenters });

test('presenters begin and run one after another, each with its own options', async () => {
  const log: unknown[] = [];
  const presenter = (name: string): Presenter => ({
    init: async (options) => {
      await Promise.resolve();
      log.push([name, options]);
    },
  });
  const run = vi.fn(async () => {});
  const manager = managerOf({
    map: presenter('map'),
    ui: { ...presenter('ui'), run },
    last: presenter('last'),
  });
  await manager.init({ ui: { visible: false } } as PresenterOptions);
  await manager.run();
  expect(log).toEqual([
    ['map', undefined],
    ['ui', { visible: false }],
    ['last', undefined],
  ]);
  expect(run).toHaveBeenCalledOnce();
});

test('one that fails keeps the rest from beginning, but nobody from leaving', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const init = vi.fn(async () => {});
  const release = vi.fn();
  const broken: Presenter = {
    init: () => Promise.reject(new Error('no map')),
    release: () => {
      throw new Error('no map');
    },
  };
  const manager = managerOf({ broken, last: { init, release } });
  await expect(manager.init()).rejects.toThrow('no map');
  manager.release();
  await Promise.resolve();
  expect([init.mock.calls, release.mock.calls, warn.mock.calls.length]).toEqual([[], [[]], 1]);
});
