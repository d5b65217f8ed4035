import { expect, test, vi } from 'vitest';
import { Registry } from '#core/collections/Registry';
import { Inject } from '#core/di/Inject';
import { passTime } from '#engine/testing/passTime';
import { child, near, testRoot } from '#engine/testing/world';
import { AdventureTask, CollectionKeys } from '#game/house/tasks/AdventureTask';
import { canPay } from '#game/house/tasks/price';
import { TaskMarkIndicatorStrategy } from '#game/house/tasks/TaskMarkIndicatorStrategy';
import { UserItemPayHandler } from '#game/house/tasks/UserItemPayHandler';
import { newItems } from '#game/testing/newItems';
import { BounceTweenComponent, JellyJumpTweenComponent, ShakeTweenComponent } from '../tweens/TweenComponent';
import type { IndicatorStrategy } from './IndicatorComponent';
import { CompositeIndicatorComponent, NodeIndicatorComponent, TweenIndicatorComponent } from './indicators';

test('an indicator that is hidden while it appears disappears, and cannot be shown during that time', async () => {
  const node = child(testRoot(), 'mark', { active: false });
  const mark = node.addComponent(NodeIndicatorComponent);
  const shown = vi.fn();
  void mark.show().then(shown);
  expect([mark.isShown(), node.scale]).toEqual([true, 0]);
  await passTime(0.2);
  void mark.hide();
  await passTime(0.1);
  expect(shown).toHaveBeenCalled();
  await mark.show();
  await passTime(0.2);
  expect([mark.isShown(), node.opacity]).toEqual([false, 0]);
  void mark.show();
  await passTime(0.3);
  expect([mark.isShown(), node.scale, node.opacity]).toEqual([true, 1, 255]);
});

test('the motions of an indicator play while it is shown, and leave its picture at the same place', async () => {
  const root = testRoot();
  const picture = child(root, 'picture', { y: 5 });
  const jump = picture.addComponent(JellyJumpTweenComponent, { isLoop: true, interval: 1, duration: 1 });
  const mark = root.addComponent(TweenIndicatorComponent, { tweens: [jump] });
  const both = root.addComponent(CompositeIndicatorComponent, { indicators: [mark] });
  expect(both.isShown()).toBe(false);
  await both.show();
  for (const y of [5, 305, 605]) {
    // A layout moves the picture between two jumps.
    picture.y = y;
    await passTime(0.95);
    expect(picture.y).toBe(y);
    await passTime(0.5);
    expect(picture.y).toBeGreaterThan(y + 15);
    await passTime(0.55);
    expect(picture.y).toBeCloseTo(y);
  }
  await passTime(1.4);
  await both.hide();
  expect([both.isShown(), picture.y, picture.scaleX]).toEqual([false, near({ y: 605 }).y, 1]);
});

test('the promise for a bounce resolves at its end, the one for a shake never does', async () => {
  const node = child(testRoot(), 'star', { scale: 2 });
  const bounce = node.addComponent(BounceTweenComponent);
  const ended = vi.fn();
  void bounce.run().then(ended);
  await passTime(0.15);
  expect([node.scaleX, ended.mock.calls.length]).toEqual([near({ scale: 2.7 }).scale, 0]);
  await passTime(0.15);
  expect([node.scaleX, ended.mock.calls.length]).toEqual([2, 1]);
  const shake = child(testRoot(), 'bell').addComponent(ShakeTweenComponent);
  await shake.run();
  await passTime(3.35);
  expect(shake.node.angle).toBeGreaterThan(5);
  shake.stop();
  shake.reset();
  expect(shake.node.angle).toBe(0);
});

test('the indicator of a task is visible while the player can pay for it', async () => {
  const items = newItems();
  const task = new AdventureTask({ id: 7, price: [{ type: 'resources', name: 'coin', amount: 100 }] });
  const payResources = new Registry([['resources', new UserItemPayHandler(items)]]);
  const strategy = new TaskMarkIndicatorStrategy({
    payResources,
    collectionKey: CollectionKeys.Base,
    tasks: {
      getCollection: () => ({ getTasks: () => [task] }) as never,
      canExecuteTask: ({ price }) => canPay(price, payResources),
    },
  });
  const mark = child(testRoot(), 'mark').addComponent(NodeIndicatorComponent, { key: '7' });
  const coin = payResources.get('resources')!.getUserItem({ type: 'resources', name: 'coin' })!;
  coin.amount = 99;
  strategy.init(mark);
  const shown: boolean[] = [];
  for (const amount of [99, 100, 99]) {
    coin.amount = amount;
    await passTime(0.5);
    shown.push(mark.isShown());
  }
  strategy.release();
  coin.amount = 100;
  expect([shown, mark.isShown()]).toEqual([[false, true, false], false]);
});

test('a strategy is released together with its indicator', async () => {
  const log: string[] = [];
  const strategy: IndicatorStrategy = {
    init: ({ key }) => log.push(`init ${key}`),
    release: () => log.push('release'),
  };
  Inject.setRegistry({ getInject: () => ({ 'task-mark': () => strategy }) as never });
  const node = child(null, 'mark');
  node.addComponent(NodeIndicatorComponent, { strategy: 'task-mark', key: '7' });
  testRoot().addChild(node);
  node.destroy();
  expect(log).toEqual(['init 7', 'release']);
  Inject.setRegistry(null);
});
