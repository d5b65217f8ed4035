import { expect, test } from 'vitest';
import { ScrollView } from '#engine/controls/ScrollView';
import { during } from '#engine/testing/passTime';
import { child, testRoot } from '#engine/testing/world';
import { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { TargetResolver } from '#framework/scenarios/TargetResolver';
import { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import { scrollViewProducer } from './tutorialProducers';

test('a tutorial scrolls an order into sight, and locks the list until it ends', async () => {
  const list = child(testRoot(), 'orders', { width: 300, height: 100 });
  const content = child(list, 'content', { width: 1000, height: 100, anchorX: 0, x: -150 });
  const order = child(content, 'order', { width: 100, height: 100, x: 550 });
  const view = list.addComponent(ScrollView, { horizontal: true, vertical: false, content });
  const scenarios = new ScenarioManager(
    { scrollView: scrollViewProducer(new TargetResolver()) },
    new BackdropManager(),
  );
  const run = scenarios.createRun();
  const scroll = { type: 'scrollView', target: list } as const;
  const show = { ...scroll, action: 'scrollTo', options: { target: order, duration: 0 } } as const;
  await during(scenarios.createScenario([[show], [{ ...scroll, action: 'lock' }]], run).run());
  expect([view.offset.x, view.enabled]).toEqual([300, false]);
  run.stop();
  expect(view.enabled).toBe(true);
});
