import { afterEach, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { EmitterEvent } from '#core/events/EmitterEvent';
import { EventEmitter } from '#core/events/EventEmitter';
import { ValueGetter } from '#core/getters/ValueGetter';
import { Button } from '#engine/controls/Button';
import { Canvas } from '#engine/drawing/Canvas';
import { Label } from '#engine/drawing/Label';
import { seenIn } from '#engine/drawing/stage';
import type { Node } from '#engine/nodes/Node';
import { defineScene, scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import { ActionCaller } from '#framework/actions/ActionCaller';
import { ActionManager } from '#framework/actions/ActionManager';
import { textServices } from '#game/app/services/textServices';
import { windowServices } from '#game/app/services/windowServices';
import { createMoneyDash } from '#game/events/coin/createMoneyDash';
import { EventMoneyDashConfig } from '#game/events/coin/EventMoneyDashConfig';
import { ShowMoneyDashRewardAction } from '#game/events/coin/ShowMoneyDashRewardAction';
import { ShowMoneyDashWindowAction } from '#game/events/coin/ShowMoneyDashWindowAction';
import { windowLayers } from '#game/kit/windows/layers';
import type { Reward } from '#game/player/Reward';
import { newItems } from '#game/testing/newItems';
import { setRandom } from '#system/random';
import { time } from '#system/time';
import { RewardsHandler } from '../RewardsHandler';
import { FlyingRewards } from '../view/FlyingRewards';
import { payFromWindow } from '../view/payFromWindow';
import { dailyRewardModules } from './dailyRewardModules';
import { DailyRewards } from './DailyRewards';
import { ShowDailyRewardWindowAction } from './ShowDailyRewardWindowAction';

Inject.setRegistry(new DIInjectRegistry(new DI({ ...windowServices, ...textServices })));
const windowManager = Inject({}, 'WindowManager');
const backdropManager = Inject({}, 'BackdropManager');
const flyingRewards = new FlyingRewards(() => null, { addVFX: () => ({}) });

defineScene('Test', () => tree('', {}, tree('Canvas', {}, has(Canvas), ...windowLayers())), [
  ...['resources/common', 'resources/user-items', 'resources/offers', 'windows', 'rewards', 'merge/images'],
  ...['people/face', 'people/heroes'],
]);

beforeAll(async () => {
  await scenes.preload('Test');
  await scenes.load('Test');
});

afterEach(async () => {
  time.setNow(null);
  await close();
  // After three seconds, all rewards have arrived.
  await passTime(3);
});

const taken: Reward[] = [];
const take = (reward: Reward) => void taken.push(reward);
const rewardsHandler = new RewardsHandler({ resources: { take }, entities: { take } });

async function open(action: { run(): Promise<unknown> }): Promise<Node> {
  await during(action.run());
  return windowManager.getCurrentWindow()!.node;
}

const close = () => during(windowManager.closeCurrentWindow());

test('a day brings its reward only once, even after several taps, then the extra reward, and the window can be closed', async () => {
  const items = newItems();
  items.charge([items.create({ spec: 'resources', name: 'level', amount: 3 })]);
  time.setNow(new Date(2026, 0, 1, 12).getTime());
  const modules = dailyRewardModules(items);
  for (const module of Object.values(modules)) await module.init();
  await modules.longEntryReward.init({ stepsAmount: 7 });
  time.setNow(new Date(2026, 0, 2, 12).getTime());
  const rewards = new DailyRewards({ ...modules, rewardsHandler });
  const window = await open(
    new ShowDailyRewardWindowAction({
      ...modules,
      rewards,
      flyingRewards,
      windowManager,
      backdropManager,
      window: 'DailyReward',
    }),
  );
  const close = windowManager.getCurrentWindow()!.buttonClose!;
  const cards = window.findComponents(Button).filter(({ node }) => node !== close && node.activeInHierarchy);
  expect([cards.length, close.active]).toEqual([1, false]);
  const [tap] = cards[0]!.clicks;
  const [day, extra] = [rewards.days[0]!, rewards.longEntries[0]!];
  const pay = vi.spyOn(flyingRewards, 'pay');
  const flying = () => pay.mock.calls.map(([flown]) => flown);
  tap!();
  expect([taken, flying(), close.active]).toEqual([[...day, ...extra], [day], false]);
  await passTime(0.4);
  tap!();
  expect([taken.splice(0), flying(), close.active]).toEqual([[...day, ...extra], [day, extra], true]);
});

test('rewards that fly out of a window show their amounts, and their cards bounce', async () => {
  setRandom(() => 0);
  onTestFinished(() => setRandom());
  const canvas = scenes.current.child('Canvas');
  const cards = [-100, 100].map((x) => tree('card', { x }));
  for (const card of cards) canvas.addChild(card);
  const rewards = [
    { type: 'resources', name: 'coin', amount: 50, source: cards[0] },
    { type: 'entities', name: 'coin-1', source: cards[1] },
    { type: 'resources', name: 'energy', amount: 10 },
  ];
  const flight = payFromWindow(rewards, canvas, { flyingRewards, backdropManager });
  await passTime(0.15);
  const said = canvas
    .findComponents(Label)
    .map(({ node, string }) => [string, Math.round(seenIn(canvas, node).x)]);
  expect(said).toEqual([
    ['+50', -100],
    ['+1', 100],
    ['+10', 0],
  ]);
  expect(cards.map(({ scale }) => scale === 1)).toEqual([false, false]);
  await during(flight);
  await passTime(1);
  expect(cards.map(({ scale }) => scale)).toEqual([1, 1]);
  expect(canvas.findComponents(Label)).toEqual([]);
  for (const card of cards) card.destroy();
});

test('the coin event begins when its window closes, and the reward for each stage is given once, when it is celebrated', async () => {
  const items = newItems();
  items.add({ spec: 'resources', name: 'level', amount: 4 });
  // This is a Wednesday.
  time.setNow(Date.UTC(2026, 0, 7, 12));
  const moneyDash = createMoneyDash({
    items,
    getConfig: () => EventMoneyDashConfig,
    getNeededCoins: () => 2000,
    tasksOpened: new EmitterEvent(new ValueGetter(new EventEmitter()), 'open'),
  });
  await moneyDash.init();
  await moneyDash.afterInit();
  const tutorials = { hasCompleted: () => true };
  const actionManager = new ActionManager({ create: () => null });
  const caller = new ActionCaller<{ play: null; leave: null }>({
    actionManager,
    answers: { play: null, leave: null },
  });
  await open(
    new ShowMoneyDashWindowAction({ moneyDash, tutorials, windowManager, window: 'MoneyDash', caller }),
  );
  expect(moneyDash.getCurrentStateKey()).toBe('pre_active');
  await close();
  expect(moneyDash.getCurrentStateKey()).toBe('active');

  moneyDash.getState('active').emitMetaTaskEvent('CHARGE_COINS', 160);
  await playUntil(() => moneyDash.getCurrentStateKey() === 'reward');
  const paid: string[][] = [];
  for (let time = 0; time < 3; time++) {
    await open(
      new ShowMoneyDashRewardAction({
        moneyDash,
        rewardsHandler,
        flyingRewards,
        windowManager,
        window: 'MoneyDashReward',
      }),
    );
    paid.push(taken.splice(0).map(({ name }) => name));
    await close();
  }
  const [first, second] = EventMoneyDashConfig.rewards.map((things) => things.map(({ name }) => name));
  expect([paid, moneyDash.getCurrentStateKey()]).toEqual([[first, second, []], 'active']);
});
