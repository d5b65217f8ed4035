import { afterEach, expect, test, vi } from 'vitest';
import { TimeDuration } from '#core/time/TimeDuration';
import { settle } from '#system/testing/settle';
import { time } from '#system/time';
import { MetaGame } from '../meta-game/MetaGame';
import { MetaModule } from '../meta-game/MetaModule';
import { IntervalMetaModuleDevConsoleMenuGenerator } from '../rewards/IntervalMetaModuleDevConsoleMenuGenerator';
import { IntervalRewardMetaModule } from '../rewards/IntervalRewardMetaModule';
import { RewardEmitter } from '../rewards/RewardEmitter';
import { RewardBuilder } from '../rewards/RewardPack';
import type { ConsolePanel } from './DevConsoleCommand';
import { menuAt, type MenuPath } from './MenuItem';
import { MetaGameDevConsoleMenuGenerator } from './metaMenus';

afterEach(() => time.setNow(null));

function createGame() {
  const run = vi.fn(async () => {});
  const restart = vi.fn(async () => {});
  const menu = new IntervalMetaModuleDevConsoleMenuGenerator({
    actionManager: { call: run },
    runMetaGameAction: 'LoadStartScene',
    showWindowAction: 'ShowDailyRewardWindow',
  });
  const daily = new IntervalRewardMetaModule({
    rewardEmitter: new RewardEmitter([RewardBuilder.pack([])], { itemFactory: { create: () => null } }),
    delayTimeout: new TimeDuration('PT24H'),
    resetTimeout: new TimeDuration('PT48H'),
    cycleCount: 2,
    resetTimeTo: '06:00:00',
    devConsoleMenuGenerator: menu,
  });
  const game = new MetaGame({
    key: 'common',
    scene: 'Merge',
    service: { syncData: async () => ({}), save: async () => {} },
    modules: { music: new MetaModule(), daily },
    devConsoleMenuGenerator: new MetaGameDevConsoleMenuGenerator({ resetTitle: 'Reset', restart }),
  });
  const press = async (path: MenuPath, answer = '') => {
    const command = menuAt(game.getDevConsoleItems(), path.slice(0, -1))[path.at(-1) ?? '']?.command;
    command?.setDevConsoleComponent({
      showEditbox: async () => answer,
    } as Partial<ConsolePanel> as ConsolePanel);
    await command?.execute();
    await settle();
  };
  return { game, daily, menu, run, restart, press };
}

test('all modules begin anew, and the game with them', async () => {
  const { game, restart, press } = createGame();
  const resets = Object.values(game.modules).map((module: MetaModule) => vi.spyOn(module, 'reset'));
  await press(['reset']);
  for (const reset of resets) expect(reset).toHaveBeenCalledOnce();
  expect(restart).toHaveBeenCalledOnce();
  expect(Object.keys(game.getDevConsoleItems())).toEqual(['reset', 'daily']);
});

test('a daily reward can be moved in time', async () => {
  time.setNow(new Date(2026, 0, 10, 12).getTime());
  const { game, daily, menu, run, press } = createGame();
  await press(['daily', 'setReward', 'reward2']);
  expect([daily.getRewardIndex(), run.mock.calls]).toEqual([
    1,
    [['ShowDailyRewardWindow', { module: daily }]],
  ]);
  run.mockClear();
  await press(['daily', 'setLevel'], 'two');
  expect(run).not.toHaveBeenCalled();
  await press(['daily', 'setLevel'], '2');
  expect(daily.serialize()).toMatchObject({
    dateOfClaim: new Date(2026, 0, 8, 6).toString(),
    nextRewardIndex: 1,
  });
  expect(run.mock.calls).toEqual([['LoadStartScene', { metaGame: game }]]);
  expect(() => menu.setModule(new MetaModule())).toThrow('Passed module is not needle instance');
});
