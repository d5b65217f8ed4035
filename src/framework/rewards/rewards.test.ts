import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TimeDuration } from '#core/time/TimeDuration';
import { time } from '#system/time';
import type { ItemAmount } from '../user-items/UserItemNames';
import { IntervalRewardMetaModule } from './IntervalRewardMetaModule';
import { RewardEmitter } from './RewardEmitter';
import { RewardRandomByWeightFilter } from './RewardFilter';
import { RewardBuilder } from './RewardPack';
import { StepsRewardMetaModule } from './StepsRewardMetaModule';

const { pack, group, item } = RewardBuilder;
const itemFactory = { create: ({ amount }: ItemAmount) => amount };
/** Creates one group for each weight. It contains as many coins as its position in the list. */
const weighted = (...weights: unknown[]) =>
  pack(
    weights.map((weight, amount) => group([item({ spec: 'resources', name: 'coin', amount })], { weight })),
  );

test.each([
  ['the heavy one first, then the weightless in their order', [0, 0, 2], 3, [2, 0, 1]],
  ['no more than there are', [0, 1], 5, [1, 0]],
  ['only what has a whole weight', ['3', 1.5, 1, undefined], 4, [2]],
])('a weighted draw takes %s', (_, weights, count, expected) => {
  const groupFilters = [new RewardRandomByWeightFilter(count)];
  const emitter = new RewardEmitter([weighted(...weights)], { itemFactory, groupFilters });
  expect(emitter.getRewards()).toEqual({ 0: expected.map((amount) => [amount]) });
});

test('equal seeds draw alike; without weights all are shuffled', () => {
  const draw = (seed: string, ...weights: unknown[]) =>
    new RewardEmitter(
      { day: weighted(...weights) },
      { itemFactory, groupFilters: [new RewardRandomByWeightFilter(2, seed)] },
    )
      .getRewards()
      .day?.flat();
  expect(draw('same', 1, 1, 1, 1, 1, 1, 1)).toEqual(draw('same', 1, 1, 1, 1, 1, 1, 1));
  expect(draw('any', null, null, null)?.sort()).toEqual([0, 1, 2]);
  expect(() => draw('any', -1)).toThrow('Negative weight of a reward: -1');
});

test('a table of rewards is checked', () => {
  expect(() => new RewardEmitter([], { itemFactory })).toThrow('RewardPack excepted, array given');
  // @ts-expect-error There is no such item.
  expect(item({ spec: 'resources', name: 'coins', amount: 1 }).getProp('weight')).toBeNull();
});

const rewardEmitter = new RewardEmitter([weighted(1)], { itemFactory });
const condition = { isMet: true, check: () => condition.isMet };

/** Local time, since the day begins with the player's morning. */
const at = (day: number, hours: number, minutes = 0, ms = 0) => new Date(2026, 0, day, hours, minutes, 0, ms);
const moveTo = (date: Date) => time.setNow(date.getTime());

beforeEach(() => void (condition.isMet = true));
afterEach(() => time.setNow(null));

const daily = async (saved?: object, resetTimeTo: string | undefined = '06:00:00') => {
  const module = new IntervalRewardMetaModule({
    rewardEmitter,
    delayTimeout: new TimeDuration('PT24H'),
    resetTimeout: new TimeDuration('PT48H'),
    cycleCount: 3,
    availableCondition: condition,
    resetTimeTo,
  });
  await module.init(saved);
  return module;
};

test('the first daily reward comes with the next morning, and so does each that follows', async () => {
  moveTo(at(1, 10));
  const module = await daily();
  const seen: unknown[] = [];
  for (const moment of [at(2, 6), at(2, 6, 1), at(3, 5, 30), at(3, 6, 1), at(4, 23)]) {
    moveTo(moment);
    seen.push(module.hasReward());
    if (module.hasReward()) module.resetReward();
  }
  expect(seen).toEqual([false, true, false, true, true]);
  expect(module.getRewardIndex()).toBe(0);
  moveTo(at(9, 0));
  condition.isMet = false;
  expect([module.hasReward(), module.isDue()]).toEqual([false, true]);
});

test.each([
  ['kept until 48 hours have passed', at(1, 6), at(3, 5, 59), 2, true],
  ['lost after them', at(1, 6), at(3, 6, 0, 1), 0, true],
  ['kept for a claim in the small hours, which bears this morning', at(3, 6), at(3, 5, 30), 2, false],
  ['kept, with the reward of tomorrow, when the clock was a month ahead', at(31, 6), at(3, 10), 2, false],
  ['kept when the date cannot be read', 'soon', at(3, 10), 2, false],
])('the place in the cycle is %s', async (_, date, moment, index, hasReward) => {
  moveTo(moment);
  const module = await daily({ dateOfClaim: String(date), nextRewardIndex: 2 });
  expect([module.getRewardIndex(), module.hasReward()]).toEqual([index, hasReward]);
  moveTo(at(4, 6, 1));
  expect(module.hasReward()).toBe(true);
});

test('a claim by a clock that was ahead bars no later reward when the clock is right again', async () => {
  moveTo(at(1, 10));
  const module = await daily();
  moveTo(at(31, 10));
  module.resetReward();
  const seen = [at(2, 10), at(3, 5), at(3, 10)].map((moment) => (moveTo(moment), module.hasReward()));
  expect([...seen, module.serialize()]).toMatchObject([
    ...[false, false, true],
    { dateOfClaim: at(2, 6).toString(), nextRewardIndex: 1 },
  ]);
});

test('without a time of day a claim counts from its moment', async () => {
  moveTo(at(1, 10));
  const module = await daily(undefined, '');
  module.resetReward();
  expect(module.serialize()).toMatchObject({ dateOfClaim: at(1, 10).toString(), nextRewardIndex: 1 });
  await module.reset(2, at(1, 3));
  expect(module.serialize()).toMatchObject({ dateOfClaim: at(1, 3).toString(), nextRewardIndex: 2 });
});

test('whoever has an unreadable place in the rewards begins with the first', async () => {
  for (const nextRewardIndex of [null, 'two', -1, 3])
    expect((await daily({ nextRewardIndex })).getRewardIndex()).toBe(0);
  const module = new StepsRewardMetaModule({ rewardEmitter, rewardSteps: [1, 3] });
  for (const unreadable of [{ rewardedSteps: null }, { stepsAmount: 'two' }]) {
    await module.init({ stepsAmount: 2, rewardedSteps: [1], ...unreadable } as object);
    module.incrementStepsAmount();
    expect([module.hasReward(), module.getRewardIndex()]).toEqual([true, 0]);
  }
});

test('steps bring a reward each time the next number is reached', async () => {
  const module = new StepsRewardMetaModule({ rewardEmitter, rewardSteps: [2, 3] });
  const changed = vi.fn();
  module.events.on('change', changed);
  const step = () => {
    module.incrementStepsAmount();
    const index = module.hasReward() ? module.getRewardIndex() : null;
    if (index !== null) module.resetReward();
    return index;
  };
  expect([step(), step(), step(), step()]).toEqual([null, 0, 1, null]);
  expect(module.serialize()).toMatchObject({ stepsAmount: 1, rewardedSteps: [] });
  expect(changed).toHaveBeenCalledTimes(6);
  await module.init({ stepsAmount: 4, rewardedSteps: [] });
  expect(module.hasReward()).toBe(false);
});

const manyGroups = Array.from({ length: 3 }, () => weighted(...Array<number>(50).fill(1)));
const chosen = new RewardEmitter(manyGroups, {
  itemFactory,
  groupFilters: [new RewardRandomByWeightFilter()],
});

test.each([
  [
    'daily rewards',
    () =>
      new IntervalRewardMetaModule({
        rewardEmitter: chosen,
        delayTimeout: new TimeDuration('PT24H'),
        resetTimeout: new TimeDuration('PT48H'),
        cycleCount: 3,
      }),
  ],
  ['rewards for steps', () => new StepsRewardMetaModule({ rewardEmitter: chosen, rewardSteps: [1, 2, 3] })],
])(
  '%s stay as they were shown until the player has got them all, also after a missed day',
  async (_, create) => {
    moveTo(at(1, 10));
    let module = create();
    const changed = vi.fn();
    module.events.on('change', changed);
    // Progress of players who began before there were seeds.
    await module.init({
      dateOfClaim: at(1, 9).toString(),
      nextRewardIndex: 1,
      stepsAmount: 1,
      rewardedSteps: [1],
    });
    expect(changed).toHaveBeenCalled();
    const shown = module.getRewards();
    moveTo(at(4, 10));
    do {
      const saved = JSON.parse(JSON.stringify(module.serialize())) as object;
      module = create();
      await module.init(saved);
      expect(module.getRewards()).toEqual(shown);
      module.resetReward();
    } while (module.getRewardIndex() !== 0);
    expect(module.getRewards()).not.toEqual(shown);
  },
);
