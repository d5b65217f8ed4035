import { expect, test, vi } from 'vitest';
import { RewardBuilder, type RewardPack } from '#framework/rewards/RewardPack';
import { amountOf } from '#game/player/amountOf';
import type { Reward, RewardAmount } from '#game/player/Reward';
import { newItems } from '#game/testing/newItems';
import { createRewardsHandler } from './createRewardsHandler';

test('rewards are given at once and in their order, but none of them if one is not possible', () => {
  const items = newItems();
  const addEntity = vi.fn();
  const charged = vi.fn();
  items.on('charge', charged);
  const handler = createRewardsHandler({
    userManager: { hasCurrentUser: () => true, getCurrentUser: () => ({ items }) },
    entityPoolGetter: { get: () => ({ addEntity }) },
  });
  const rewards: readonly Reward[] = [
    { type: 'resources', name: 'crystal', amount: 10 },
    { type: 'entities', name: 'chest-1', amount: 2, priority: 3 },
    { type: 'entities', name: 'coin-1' },
  ];
  // @ts-expect-error Only an order can give this item.
  expect(() => handler.take([...rewards, { type: 'meta', name: 'dog-house' }])).toThrow(
    'Не определен обработчик награды meta',
  );
  expect([charged.mock.calls, addEntity.mock.calls]).toEqual([[], []]);

  handler.take(rewards, 'new_day');
  expect(amountOf(items, 'crystal')).toBe(110);
  expect(charged.mock.calls).toEqual([
    [{ items: [expect.objectContaining({ name: 'crystal', amount: 10 })], sourced: 'new_day' }],
  ]);
  expect(addEntity.mock.calls).toEqual([
    ['chest-1', 3],
    ['chest-1', 3],
    ['coin-1', undefined],
  ]);
});

test('the compiler rejects a table with items that cannot be rewards', () => {
  const { pack, group, item } = RewardBuilder;
  const limit = item({ spec: 'adsLimit', name: 'energy', amount: 1 });
  // @ts-expect-error This item cannot be a reward.
  const table: readonly RewardPack<RewardAmount>[] = [pack([group([limit])])];
  expect(table).toHaveLength(1);
});
