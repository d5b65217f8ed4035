import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DI } from '#core/di/DI';
import { BaseMetaModule } from './BaseMetaModule';
import { MetaGame } from './MetaGame';
import { MetaGameManager } from './MetaGameManager';
import { MetaModule } from './MetaModule';
import type { MetaModules } from './MetaModules';

/** A module with a number, which logs the phases of its life. */
class Counter extends MetaModule {
  value = 0;

  constructor(private readonly log: string[] = []) {
    super();
  }

  override async beforeInit() {
    this.log.push('before');
  }

  override async init(saved?: number): Promise<unknown> {
    this.log.push(`init ${saved}`);
    this.value = saved ?? 1;
    return this.value;
  }

  override async afterInit() {
    this.log.push('after');
  }

  grow() {
    this.value++;
    this.emitChange();
  }

  override async reset() {
    await super.reset();
    this.value = 0;
    this.emitChange();
  }

  override serialize() {
    return this.value;
  }
}

function storedIn(stored: Record<string, unknown>) {
  return {
    syncData: async (): Promise<unknown> => stored,
    save: vi.fn(async (modules: unknown) => void Object.assign(stored, modules)),
  };
}

const play = <Modules extends Record<string, MetaModule>>(modules: Modules, stored = {}) => {
  const service = storedIn(stored);
  return { game: new MetaGame({ key: 'common', scene: 'Merge', service, modules }), stored, service };
};

let error: ReturnType<typeof vi.spyOn>;
beforeEach(() => void (error = vi.spyOn(console, 'error').mockReturnValue()));
afterEach(() => vi.restoreAllMocks());

test('modules go through the phases side by side, and are saved at the first start and at each change', async () => {
  const log: string[] = [];
  const { game, stored, service } = play(
    { coins: new Counter(log), days: new Counter(log), music: new MetaModule() },
    { days: 7, gone: 1 },
  );
  await game.init();
  expect(log).toEqual(['before', 'before', 'init undefined', 'init 7', 'after', 'after']);
  expect(service.save.mock.calls).toEqual([[{ coins: 1 }]]);
  game.getModule('days').grow();
  // It has nothing to save.
  game.getModule('music').emitChange();
  expect(service.save).toHaveBeenCalledTimes(2);
  expect(stored).toEqual({ coins: 1, days: 8, gone: 1 });
  expect(game.serialize()).toEqual({ coins: 1, days: 8 });
  expect(game.serialize([])).toEqual({});
});

test('a module that could not be loaded leaves its stored value alone until it is reset', async () => {
  class Damaged extends Counter {
    override async init(): Promise<unknown> {
      throw new Error('unreadable');
    }
  }
  const { game, stored } = play({ damaged: new Damaged(), whole: new Counter() }, { damaged: 500, whole: 3 });
  await game.init();
  expect(error).toHaveBeenCalledWith('Not loaded: damaged', new Error('unreadable'));
  game.getModule('damaged').grow();
  game.getModule('whole').grow();
  expect(stored).toEqual({ damaged: 500, whole: 4 });
  await game.getModule('damaged').reset();
  expect(stored).toEqual({ damaged: 0, whole: 4 });
});

test('a change on the way through init is saved when the module is whole, and none after the release', async () => {
  class Eager extends Counter {
    override async init(saved?: number) {
      this.grow();
      await super.init(saved);
      return undefined;
    }

    override async release() {
      this.grow();
    }
  }
  const { game, stored, service } = play({ eager: new Eager() }, { eager: 5 });
  await game.init();
  expect(service.save.mock.calls).toEqual([[{ eager: 5 }]]);
  await game.release();
  expect(stored).toEqual({ eager: 5 });
});

test.each([
  ['offline', () => Promise.reject(new Error('offline'))],
  ['Saved modules are not a record', async () => 'a page to sign in'],
])('without the saved modules there is no start: %s', async (message, syncData) => {
  const service = { ...storedIn({}), syncData };
  const game = new MetaGame({ key: 'common', scene: 'Merge', service, modules: { coins: new Counter() } });
  await expect(game.init()).rejects.toThrow(message);
  game.getModule('coins').grow();
  expect(service.save).not.toHaveBeenCalled();
});

test('a game is current when the one before has been released; modules are found in it', async () => {
  const create = (key: string) => {
    // The test needs no other modules.
    const modules = { music: new MetaModule() } as object as MetaModules;
    return new MetaGame({ key, scene: 'Merge', service: storedIn({}), modules });
  };
  const [home, away] = [create('home'), create('away')];
  const di = new DI({ CommonMetaGame: DI.function(() => home) });
  const manager = new MetaGameManager({
    di,
    metaGamesConfig: ['CommonMetaGame'],
    defaultMetaGameKey: 'home',
  });
  const changed = vi.fn();
  manager.events.on(MetaGameManager.EVENT_CHANGE_CURRENT_META_GAME, changed);
  expect(() => manager.modules).toThrow('No meta game is played');

  manager.createMetaGames();
  expect([manager.getMetaGame(), manager.getMetaGame('away')]).toEqual([home, null]);
  for (const game of [home, home, away]) await manager.setCurrentMetaGame(game);
  expect(changed.mock.calls).toEqual([[home], [away]]);

  away.release = () => Promise.reject(new Error('stuck'));
  await expect(manager.setCurrentMetaGame(home)).rejects.toThrow('stuck');
  expect(manager.getCurrentMetaGame()).toBe(away);
  expect(manager.modules.music).toBe(away.getModule('music'));
});

test('resources are found by the text of their key', () => {
  const module = new BaseMetaModule();
  module.setResource(5, 'five');
  expect(module.getResource('5')).toBe('five');
});
