import { afterEach, expect, test, vi } from 'vitest';
import type { RewardPack } from '#framework/rewards/RewardPack';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';
import type { Reward } from '#game/player/Reward';
import { newItems } from '#game/testing/newItems';
import { time } from '#system/time';
import { DailyRewardConfig, LongEntryRewardConfig } from './daily/DailyRewardConfig';
import { dailyRewardModules } from './daily/dailyRewardModules';
import { DailyRewards } from './daily/DailyRewards';
import { RewardsHandler } from './RewardsHandler';

afterEach(() => time.setNow(null));

const moveTo = (day: number) => time.setNow(new Date(2026, 0, day, 12).getTime());

test('the board items that are given as rewards exist', () => {
  const itemsOf = ({ groups }: RewardPack) =>
    groups.flatMap(({ items }) => items.map((item) => item.getRawItem()));
  const given = [...DailyRewardConfig, ...LongEntryRewardConfig]
    .flatMap(itemsOf)
    .filter(({ spec }) => spec === 'entities');
  expect(given.filter(({ name }) => !Object.hasOwn(MergeEntityConfig, name))).toEqual([]);
});

test.each([
  ['each day brings one reward, and the eighth one an additional reward', 4],
  ['testers get both below the first level with rewards, too', 1],
])('%s', async (_, level) => {
  moveTo(1);
  const items = newItems();
  items.add({ spec: 'resources', name: 'level', amount: level }, { overwrite: true });
  const modules = dailyRewardModules(items);
  for (const module of Object.values(modules)) await module.init();
  const taken: Reward[] = [];
  const take = vi.fn((reward: Reward) => void taken.push(reward));
  const rewardsHandler = new RewardsHandler({ resources: { take }, entities: { take } });
  const claim = () => {
    const rewards = new DailyRewards({ ...modules, rewardsHandler });
    return { rewards, claim: rewards.claim() };
  };
  for (let day = 2; day <= 9; day++) {
    moveTo(day);
    const { rewards, claim: claimed } = claim();
    const expected = { day: rewards.days[(day - 2) % 7], longEntry: day === 9 ? rewards.longEntries[0] : [] };
    expect(claimed).toEqual(expected);
    expect(taken.splice(0)).toEqual([...(expected.day ?? []), ...(expected.longEntry ?? [])]);
    expect([rewards.claim(), claim().claim, taken]).toEqual([null, null, []]);
  }
  const again = dailyRewardModules(items);
  await again.dailyReward.init(modules.dailyReward.serialize());
  expect([again.dailyReward.hasReward(), again.dailyReward.getRewardIndex()]).toEqual([false, 1]);
});
