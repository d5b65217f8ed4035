import { beforeAll, expect, test } from 'vitest';
import { bundles } from '#engine/assets/bundles';
import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import { scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { passTime } from '#engine/testing/passTime';
import { CountableUserItemComponent } from '#framework/ui/user-items/CountableUserItemComponent';
import { rewardEffects } from '#game/kit/effects/rewardEffects';
import { RewardVFXDecorator } from '#game/kit/effects/RewardVFXDecorator';
import { acceptReward } from './acceptReward';
import { FlyingRewards } from './FlyingRewards';
import { RewardNodeGenerator, type RewardNodeGeneratorOptions } from './RewardNodeGenerator';

beforeAll(async () => {
  for (const folder of ['common', 'user-items']) await (await bundles.open('resources')).loadDir(folder);
  await (await bundles.open('merge')).loadDir('images/entities/coin');
});

const generate = (
  amounts: readonly (number | undefined)[],
  options?: Partial<RewardNodeGeneratorOptions>,
) => {
  const source = tree('card', { x: 40, y: 30, scale: 2 });
  const parent = tree('air', { x: -10, scale: 0.5 });
  scenes.keep(tree('scene', {}, parent, source));
  const rewards = amounts.map((amount) => ({ type: 'resources', name: 'coin', amount, source }));
  return new RewardNodeGenerator({ getParent: () => parent, ...options }).generate(rewards);
};

test.each([
  [undefined, 1],
  [0, 0],
  [2, 1],
  [9, 4],
  [100, 7],
])('a reward of %s flies in %i pieces', (amount, count) => {
  expect(generate([amount])).toHaveLength(count);
});

test('the pieces are invisible at first, at the place of the reward', () => {
  const pieces = generate([5, 1], { cloneSourceScale: true, nodeGroup: 'highlight' });
  expect(pieces.map(({ reward }) => reward.amount)).toEqual([5, 5, 5, 1]);
  for (const { node } of pieces)
    expect(node).toMatchObject({ x: 100, y: 60, scale: 4, opacity: 0, group: 'highlight' });
  const source = tree('card');
  const things = [
    { type: 'entities', name: 'coin-1', source },
    { type: 'offers', name: 'newbiePack', source },
  ];
  const alone = new RewardNodeGenerator({ getParent: () => null }).generate(things);
  expect(alone.map(({ node, reward }) => [node.parent, node.width > 0, reward])).toEqual([
    [source, true, things[0]],
  ]);
});

test.each(['resources', 'entities'])('where %s arrive, the place reacts and is as before', async (type) => {
  const goal = tree('goal');
  scenes.keep(goal);
  const run = acceptReward({ type }, goal).start();
  await passTime(0.1);
  expect(goal.scale).not.toBe(1);
  await passTime(0.5);
  await run.done;
  expect([goal.scale, goal.angle]).toEqual([1, 0]);
});

test('the pieces of several rewards start one after another', async () => {
  const [card, counter] = [tree('card'), tree('counter', { x: 300 }, has(CountableUserItemComponent))];
  scenes.keep(tree('scene', {}, card, counter));
  const arrived: string[] = [];
  const counters = {
    getWidget: () => counter.need(CountableUserItemComponent),
    hold: () => {},
    add: async ({ name }: { name: string }) => void arrived.push(name),
  };
  const given = ['coin', 'energy'].map((name) => ({ type: 'resources', name, amount: 64 }));
  void new FlyingRewards(() => counters, { addVFX: () => ({}) }).pay(given, card);
  // The first of six coins has arrived, but the last one counts. The energy starts after it.
  await passTime(0.9);
  expect(arrived).toEqual([]);
  await passTime(0.4);
  expect(arrived).toEqual(['coin']);
  await passTime(0.6);
  expect(arrived).toEqual(['coin', 'energy']);
});

test('a coin flies before its trail, which goes with it', async () => {
  const [card, counter] = [tree('card'), tree('counter', { x: 300 }, has(CountableUserItemComponent))];
  const scene = tree('scene', {}, card, counter);
  scenes.keep(scene);
  const counters = {
    getWidget: () => counter.need(CountableUserItemComponent),
    hold() {},
    add: async () => {},
  };
  const flying = new FlyingRewards(() => counters, new RewardVFXDecorator(rewardEffects));
  void flying.pay([{ type: 'resources', name: 'coin' }], card);
  await passTime(0.4);
  const parts = () => scene.find('reward')?.children.map(({ name }) => name);
  expect(parts()).toEqual(['trail_partiles_bubble', 'picture']);
  expect(scene.find('reward')!.need(ParticleSystem).enabled).toBe(true);
  await passTime(0.5);
  expect(parts()).toBeUndefined();
});
