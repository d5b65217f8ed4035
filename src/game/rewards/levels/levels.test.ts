import { expect, test } from 'vitest';
import type { UserItemData } from '#framework/user-items/UserItem';
import { amountOf } from '#game/player/amountOf';
import { newItems } from '#game/testing/newItems';
import { createRewardsHandler } from '../createRewardsHandler';
import { levelModules } from './levelModules';
import { UserLevelConfig, type UserLevels } from './UserLevelConfig';

const resource = (name: string, amount: number) => ({ spec: 'resources', name, amount });

/** Creates a player with these items. `stored` contains the items that were put into the storage. */
async function open({
  owned = [],
  levels = UserLevelConfig,
}: { owned?: UserItemData[]; levels?: UserLevels } = {}) {
  const items = newItems();
  for (const item of owned) items.add(item, { overwrite: true });
  const stored: string[] = [];
  const charges: unknown[] = [];
  items.on('charge', ({ sourced }) => charges.push(sourced));
  const { userLevel, rewardUserLevel } = levelModules({
    userItemManager: items,
    getLevels: () => levels,
    rewardsHandler: createRewardsHandler({
      userManager: { hasCurrentUser: () => true, getCurrentUser: () => ({ items }) },
      entityPoolGetter: { get: () => ({ addEntity: (type) => stored.push(type) }) },
    }),
  });
  await Promise.all([rewardUserLevel.init(), userLevel.init()]);
  const gain = (amount: number) => items.charge([items.create(resource('experience', amount))]);
  const has = (...names: string[]) => names.map((name) => amountOf(items, name));
  return { items, userLevel, stored, charges, gain, has };
}

test('experience is converted into levels, and the player gets the rewards of the last one', async () => {
  const { userLevel, stored, charges, gain, has } = await open();
  expect(userLevel.getInfo()).toMatchObject({
    prev: undefined,
    current: {
      level: 1,
      experience: 0,
      maxExperience: 45,
      rewards: [{ name: 'energy' }, { name: 'crystal' }],
    },
  });
  gain(44);
  expect([has('level', 'experience'), userLevel.hasLevelUp()]).toEqual([[1, 44], false]);
  gain(56);
  expect(has('level', 'experience', 'energy', 'crystal')).toEqual([3, 10, 200, 110]);
  expect(charges).toEqual([undefined, 'new_level', 'new_level', undefined, undefined]);
  expect(userLevel.hasLevelUp()).toBe(true);
  userLevel.resetState();
  expect(userLevel.hasLevelUp()).toBe(false);
  gain(35);
  gain(60);
  expect([has('level', 'experience'), stored]).toEqual([
    [5, 0],
    ['chest-1', 'energy-box-1'],
  ]);
});

test.each([
  ['experience from before the start counts, too', { level: 1, experience: 50 }, 0, [2, 5]],
  ['the last level is never exceeded', { level: 80, experience: 0 }, 1000, [81, 805]],
])('levels: %s', async (_, { level, experience }, gained, expected) => {
  const { gain, has, userLevel } = await open({
    owned: [resource('level', level), resource('experience', experience)],
  });
  gain(gained);
  expect([has('level', 'experience'), userLevel.hasLevelUp()]).toEqual([expected, true]);
});

test('rewards may contain experience', async () => {
  const rewards = [{ type: 'resources', name: 'experience', amount: 12 } as const];
  const { gain, has } = await open({
    levels: { 1: { experience: 10, rewards }, 2: { experience: 10, rewards: [] } },
  });
  gain(11);
  expect(has('level', 'experience')).toEqual([3, 3]);
});
