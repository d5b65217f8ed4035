import { expect, test, vi } from 'vitest';
import { newItems } from '#game/testing/newItems';
import { amountOf } from '#game/player/amountOf';
import { createRewardsHandler } from './createRewardsHandler';

test('rewards are given at once and in order, up to one that nobody knows', () => {
  const items = newItems();
  const addEntity = vi.fn();
  const charged = vi.fn();
  items.on('charge', charged);
  const rewards = createRewardsHandler({
    userManager: { hasCurrentUser: () => true, getCurrentUser: () => ({ items }) },
    entityPoolGetter: { get: () => ({ addEntity }) },
  });
  const crystals = { type: 'resources', name: 'crystal', amount: 10 };
  const give = () =>
    rewards.take(
      [
        crystals,
        { type: 'entities', name: 'chest-1', amount: 2, priority: 3 },
        { type: 'entities', name: 'coin-1' },
        { type: 'meta', name: 'unknown' },
        crystals,
      ],
      'new_day',
    );
  expect(give).toThrow('Не определен обработчик награды meta');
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
