import { beforeAll, expect, test, vi } from 'vitest';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { Button } from '#engine/controls/Button';
import { Canvas } from '#engine/drawing/Canvas';
import { engine } from '#engine/engine';
import type { Node } from '#engine/nodes/Node';
import { defineScene, scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { time } from '#system/time';
import { newItems } from '../../merge/testing/newItems';
import { dailyRewardModules } from '../../rewards/dailyRewardModules';
import { DailyRewards } from '../../rewards/DailyRewards';
import type { Reward } from '../../rewards/Reward';
import { RewardsHandler } from '../../rewards/RewardsHandler';
import { FlyingRewards } from '../../rewards/view/FlyingRewards';
import { textServices } from '../../services/textServices';
import { windowServices } from '../../services/windowServices';
import { windowLayers } from '../stack/layers';
import { ShowDailyRewardWindowAction } from './ShowDailyRewardWindowAction';

engine.manual = true;
Inject.setRegistry(new DIInjectRegistry(new DI({ ...windowServices, ...textServices })));
const windowManager = Inject({}, 'WindowManager');
const backdropManager = Inject({}, 'BackdropManager');
const flyingRewards = new FlyingRewards(
  { getWidget: () => null, add: async () => {} },
  { addVFX: () => ({}) },
);

defineScene('Test', () => tree('', {}, tree('Canvas', {}, has(Canvas), ...windowLayers())), [
  ...['resources/common', 'resources/user-items', 'resources/offers', 'windows', 'merge/images'],
]);

beforeAll(async () => {
  await scenes.preload('Test');
  await scenes.load('Test');
});

const taken: Reward[] = [];
const take = (reward: Reward) => void taken.push(reward);
const rewardsHandler = new RewardsHandler({ resources: { take }, entities: { take } });

async function open(action: { run(): Promise<unknown> }): Promise<Node> {
  let isOpen = false;
  void action.run().then(() => (isOpen = true));
  await vi.waitUntil(async () => (await engine.step(0.1), isOpen));
  return windowManager.getCurrentWindow()!.node;
}

test('a day brings its reward once, however often it is tapped, and only then there is a way on', async () => {
  const items = newItems();
  items.charge([items.create({ spec: 'resources', name: 'level', amount: 3 })]);
  time.setNow(new Date(2026, 0, 1, 12).getTime());
  const modules = dailyRewardModules(items);
  for (const module of Object.values(modules)) await module.init();
  time.setNow(new Date(2026, 0, 2, 12).getTime());
  const rewards = new DailyRewards({ ...modules, rewardsHandler });
  const window = await open(
    new ShowDailyRewardWindowAction({
      ...{ ...modules, rewards, flyingRewards, windowManager, backdropManager },
      window: 'DailyReward',
    }),
  );
  const close = windowManager.getCurrentWindow()!.buttonClose!;
  const cards = window.findComponents(Button).filter(({ node }) => node !== close && node.activeInHierarchy);
  expect([cards.length, close.active]).toEqual([1, false]);
  const [tap] = cards[0]!.clicks;
  tap!();
  tap!();
  expect([taken.splice(0), close.active]).toEqual([rewards.days[0], true]);
  time.setNow(null);
});
