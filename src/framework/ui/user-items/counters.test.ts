import { expect, test } from 'vitest';
import { engine } from '#engine/engine';
import { child, testRoot } from '#engine/testing/world';
import { CountableUserItem } from '../../user-items/CountableUserItem';
import { AnimatedValueComponent, ValueComponent } from '../values/ValueComponent';
import { CountableUserItemComponent } from './CountableUserItemComponent';
import { ProgressiveUserItemComponent } from './ProgressiveUserItemComponent';

class Display extends ValueComponent {
  value = 0;
  getValue = () => this.value;
  override async setValue(value: number) {
    this.value = value;
  }
}

const coins = (amount: number, limits = {}) =>
  new CountableUserItem({ spec: 'resources', name: 'coin', amount, ...limits });

test('a counter follows the rewards that arrive, and never shows more than there is', async () => {
  const node = child(testRoot(), 'counter');
  const view = node.addComponent(Display);
  const counter = node.addComponent(CountableUserItemComponent, { amountView: view });
  const item = coins(50);
  counter.setItem(item);
  item.amount = 80;
  const shown: number[] = [];
  for (const amount of [20, 20, 20]) {
    await counter.add({ amount });
    shown.push(view.value);
  }
  await counter.sub({ amount: 200 });
  expect([...shown, view.value]).toEqual([70, 80, 80, 0]);
});

test('a reward that still flies is not counted for a moment when the player gets it', async () => {
  const node = child(testRoot(), 'counter');
  const view = node.addComponent(Display);
  const amountView = node.addComponent(AnimatedValueComponent, { view });
  const counter = node.addComponent(CountableUserItemComponent, { amountView, autoSync: true });
  const item = coins(14);
  counter.setItem(item);
  item.amount = 20;
  void counter.hold({ amount: 6 });
  const shown = new Set<number>();
  for (let i = 0; i < 30; i++) {
    await engine.step(0.02);
    shown.add(view.value);
  }
  expect([...shown]).toEqual([14]);
  item.amount = 21;
  await engine.step(1);
  expect(view.value).toBe(15);
  void counter.sync();
  await engine.step(1);
  expect(view.value).toBe(21);
});

test('the bar of a stage stays full until the next look, then begins anew', async () => {
  const node = child(testRoot(), 'level');
  const view = node.addComponent(Display);
  const counter = node.addComponent(ProgressiveUserItemComponent, { progressView: view });
  const item = coins(200, { min: 100, max: 200 });
  counter.setItem(item);
  item.minAmount = 200;
  item.maxAmount = 350;
  expect(view.value).toBe(1);
  const stages: number[] = [];
  node.on(CountableUserItemComponent.EVENT_VALUE_CHANGED, () => stages.push(view.value));
  item.amount = 230;
  await counter.sync();
  expect([view.value, stages]).toEqual([0.2, [1]]);
});
