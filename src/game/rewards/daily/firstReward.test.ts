import { expect, test, vi } from 'vitest';
import { ActionManager } from '#framework/actions/ActionManager';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { newItems } from '#game/testing/newItems';
import { dailyRewardModules } from './dailyRewardModules';
import { FirstShowDailyRewardAction } from './FirstShowDailyRewardAction';

test('the first daily reward is available as soon as its level is reached, and later levels bring no other', async () => {
  const items = newItems();
  const modules = dailyRewardModules(items);
  for (const module of Object.values(modules)) await module.init();
  const actionManager = new ActionManager({ create: vi.fn() });
  const run = vi.spyOn(actionManager, 'run').mockResolvedValue(undefined);
  const shown: boolean[] = [];
  for (const level of [2, 3, 4, 5]) {
    items.add({ spec: 'resources', name: 'level', amount: 1 });
    const userLevel = { getInfo: () => ({ current: { level } }) } as MetaModules['userLevel'];
    await new FirstShowDailyRewardAction({ ...modules, userLevel, actionManager }).run();
    shown.push(run.mock.calls.splice(0).length > 0);
    if (!modules.dailyReward.hasReward()) continue;
    modules.dailyReward.resetReward();
    modules.longEntryReward.incrementStepsAmount();
  }
  expect([shown, modules.dailyReward.hasReward()]).toEqual([[false, false, true, false], false]);
});
