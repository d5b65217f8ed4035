import { expect, test } from 'vitest';
import { defineScene, scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { FlyingRewards } from './FlyingRewards';

test('a reward without a counter flies to the place where the player finds it', async () => {
  const places = (['tasks', 'inventory'] as const).map((key) => tree(key, {}, has(TargetComponent, { key })));
  defineScene('Merge', () => tree('', {}, tree('Canvas', {}, ...places)), []);
  await scenes.load('Merge');
  const rewards = new FlyingRewards(() => null, { addVFX: () => ({}) });
  const given = [
    { type: 'meta', name: 'dog-house' },
    { type: 'inventory', name: 'freeInventorySlot' },
    { type: 'offers', name: 'newbiePack' },
  ];
  expect(given.map((reward) => rewards.goalOf(reward)?.name)).toEqual(['tasks', 'inventory', undefined]);
});
