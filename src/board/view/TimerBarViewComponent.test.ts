import { afterEach, expect, test } from 'vitest';
import { ProgressBar } from '#engine/drawing/ProgressBar';
import { engine } from '#engine/engine';
import { child, testRoot } from '#engine/testing/world';
import { settle } from '#system/testing/settle';
import { time } from '#system/time';
import { ChargeComponent } from '../components/ChargeComponent';
import { TimerComponent } from '../components/TimerComponent';
import { UnlockByChargePartRestoreComponent } from '../components/UnlockComponents';
import { Entity } from '../entities/Entity';
import { TimerBarViewComponent } from './TimerBarViewComponent';

afterEach(() => time.setNow(null));

/** Shows the bar of a generator without a charge, which regains it in four parts of this duration. */
function showGenerator(duration: number) {
  const node = child(testRoot(), 'timerBar');
  const bar = node.addComponent(ProgressBar, { bar: child(node, 'filling') });
  const generator = new Entity('shipping-box-4');
  const charge = new ChargeComponent({
    maxPartCount: 4,
    partRestoreDurations: [duration],
    currentPartCount: 0,
  });
  generator.addComponent('charge', charge);
  generator.addComponent('unlockByChargePartRestore', new UnlockByChargePartRestoreComponent());
  const beginPart = () => generator.addComponent('timer', new TimerComponent({ duration }));
  beginPart();
  void node.addComponent(TimerBarViewComponent, { bar }).startTimer(generator.getComponent('timer'));
  return { bar, generator, charge, beginPart };
}

test('the bar of a generator is full when all parts of its charge are restored', () => {
  time.setNow(1_000_000);
  const { bar, generator, charge, beginPart } = showGenerator(10_000);
  const seen: number[] = [];
  for (let second = 1; second <= 40; second++) {
    time.setNow(time.now() + 1000);
    if (second % 10 === 0) {
      generator.removeComponent('timer');
      charge.restored++;
      if (charge.needToRestore > 0) beginPart();
    }
    void engine.step(1);
    if (second % 8 === 0) seen.push(bar.progress);
  }
  expect(seen).toEqual([0.2, 0.4, 0.6, 0.8, 1].map((progress) => expect.closeTo(progress) as number));
});

test('the bar soon shows the parts that were restored while the player was away', () => {
  const { bar, charge } = showGenerator(3_600_000);
  charge.restored = 2;
  void engine.step(1);
  expect(bar.progress).toBeCloseTo(0.5);
});

test('a bar fills quickly when time is skipped, and then continues at normal speed', async () => {
  time.setNow(1_000_000);
  const node = child(testRoot(), 'timerBar');
  const bar = node.addComponent(ProgressBar, { bar: child(node, 'filling') });
  const chest = new Entity('chest-1');
  const timer = new TimerComponent({ duration: 100_000 });
  chest.addComponent('timer', timer);
  const view = node.addComponent(TimerBarViewComponent, { bar });
  time.setNow(1_060_000);
  void view.accelerateTimer({ timer, startTimeLeft: 80_000, duration: 1 });
  const seen: number[] = [];
  for (const now of [1_060_000, 1_060_000, 1_060_000, 1_080_000]) {
    time.setNow(now);
    await settle();
    void engine.step(0.5);
    seen.push(bar.progress);
  }
  expect(seen).toEqual([0.4, 0.6, 0.6, 0.8].map((progress) => expect.closeTo(progress) as number));
});
