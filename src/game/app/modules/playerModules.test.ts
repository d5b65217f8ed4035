import { afterEach, beforeEach, expect, test } from 'vitest';
import type { MetaModule } from '#framework/meta-game/MetaModule';
import { claimFind } from '#game/merge/info/claimFind';
import { EntityState } from '#game/merge/modules/EntityStateMetaModule';
import { amountOf } from '#game/player/amountOf';
import { DailyRewards } from '#game/rewards/daily/DailyRewards';
import { createBoard } from '#game/testing/createBoard';
import { MemoryPlayer } from '#game/testing/MemoryPlayer';
import { newItems } from '#game/testing/newItems';
import { time } from '#system/time';

const noon = (day: number) => new Date(2026, 0, day, 12).getTime();

beforeEach(() => time.setNow(noon(1)));
afterEach(() => time.setNow(null));

const resource = (name: string, amount: number) => ({ spec: 'resources', name, amount });

/** The ways to get something without paying. Each returns what the player has afterwards. */
const FREE: readonly [string, (player: MemoryPlayer) => unknown, unknown][] = [
  [
    'one energy in two minutes',
    ({ items }) => {
      items.spend([items.create(resource('energy', 90))]);
      time.setNow(noon(1) + 3_600_000);
      return amountOf(items, 'energy');
    },
    40,
  ],
  [
    'a crystal for each new item, once',
    ({ items, modules: { entityState }, rewardsHandler }) => {
      entityState.addState('coin-1', EntityState.Opened);
      for (const item of ['coin-1', 'coin-1', 'coin-2']) claimFind(item, entityState, rewardsHandler);
      return amountOf(items, 'crystal');
    },
    101,
  ],
  [
    'energy and crystals for a new level',
    ({ items }) => {
      items.charge([items.create(resource('experience', 45))]);
      return [amountOf(items, 'energy'), amountOf(items, 'crystal')];
    },
    [200, 110],
  ],
  [
    'one reward a day, and four times in thirty days one more',
    ({ items, modules, rewardsHandler }) => {
      items.charge([items.create(resource('level', 3))]);
      const claims = Array.from({ length: 31 }, (_, day) => {
        time.setNow(noon(day + 2));
        return new DailyRewards({ ...modules, rewardsHandler }).claim();
      });
      return claims.flatMap((claim, day) => (!claim || claim.longEntry.length > 0 ? day + 1 : []));
    },
    [8, 15, 22, 30],
  ],
];

test.each(FREE)('what a player gets for nothing: %s', async (_, get, expected) => {
  const service = { syncData: async () => ({}), save: async () => {} };
  const player = await MemoryPlayer.open({ items: newItems(), service });
  expect(get(player)).toEqual(expected);
});

test('every module can read what it has saved, and rejects damaged data', async () => {
  const { player } = await createBoard();
  const saving = Object.entries(player.modules).filter(([, module]) => module.serialize() !== undefined);
  const readersOf = (saved: (module: MetaModule) => unknown) =>
    saving.flatMap(([key, module]) => (module.canRead(saved(module)) ? key : []));
  expect(readersOf((module) => JSON.parse(JSON.stringify(module.serialize())))).toEqual(
    saving.map(([key]) => key),
  );
  for (const damaged of [null, 0, 'text']) expect(readersOf(() => damaged)).toEqual([]);
  expect(readersOf(() => [])).toEqual(['entities', 'entityPool']);
});
