import { expect, test, vi } from 'vitest';
import { engine } from '#engine/engine';
import { Widget } from '#engine/layout/Widget';
import { child, testRoot } from '#engine/testing/world';
import { IconComponent } from './IconComponent';
import { IconSpinnerComponent } from './IconSpinnerComponent';
import { UIAnimationComponent } from './UIAnimationComponent';
import { UIController } from './UIController';

const OUT = { type: 'moveOut', direction: { x: 0, y: 1 }, easing: 'none' } as const;

/** A bar at the upper edge of a screen that is 200 high. */
function createBar(fields: Partial<UIAnimationComponent> = {}) {
  const screen = child(testRoot(), 'screen', { width: 100, height: 200 });
  const bar = child(screen, 'bar', { width: 100, height: 20 });
  bar.addComponent(Widget, { top: 0, mode: 'always' });
  return { screen, bar, animation: bar.addComponent(UIAnimationComponent, { ...OUT, ...fields }) };
}

test('an element leaves by its own size and comes back, also when it is called back on its way', async () => {
  const { bar, animation } = createBar();
  await engine.step(0);
  const hidden = animation.hide();
  expect([animation.active, animation.hide() === hidden]).toEqual([false, true]);
  await engine.step(0.5);
  expect(bar.y).toBe(100);
  const shown = animation.show(2);
  await engine.step(0.5);
  await hidden;
  await engine.step(1.5);
  await shown;
  expect(bar.y).toBe(90);
  await animation.hide(0);
  expect(bar.y).toBe(110);
});

test('what is out of sight stays there when the screen turns, and comes back to its new place', async () => {
  const { screen, bar, animation } = createBar({ hideOnLoad: true });
  await engine.step(0);
  expect([animation.active, bar.y]).toEqual([false, 110]);
  screen.setSize(200, 400);
  await engine.step(0);
  expect(bar.y).toBe(210);
  void animation.show();
  await engine.step(0.5);
  screen.setSize(100, 300);
  await engine.step(0.5);
  await engine.step(0);
  expect(bar.y).toBe(140);
  screen.setSize(100, 200);
  await engine.step(0);
  expect(bar.y).toBe(90);
});

test('what grows while it is out of sight stays there', async () => {
  const { bar, animation } = createBar();
  await engine.step(0);
  await animation.hide(0);
  bar.setSize(100, 60);
  expect(bar.y).toBe(130);
  await animation.show(0);
  expect(bar.y).toBe(70);
});

test('a fade ends as the last call wants it, however short that is', async () => {
  const { bar, animation } = createBar({ type: 'fadeOut' });
  void animation.hide(1);
  await engine.step(0.5);
  void animation.show(0.1);
  await engine.step(0.1);
  await engine.step(1);
  expect(bar.opacity).toBe(255);
});

test('several elements are shown when the slowest is', async () => {
  const { bar, animation } = createBar({ duration: 1 });
  const slow = createBar({ duration: 2 }).animation;
  const controller = bar.addComponent(UIController, { uiElements: [animation, slow] });
  const hidden = vi.fn();
  void controller.hide().then(hidden);
  await engine.step(1);
  expect(hidden).not.toHaveBeenCalled();
  await engine.step(1);
  expect(hidden).toHaveBeenCalled();
});

test('an icon turns while it shows one of the chosen pictures, and never twice at once', async () => {
  const icon = child(null, 'icon');
  const iconComponent = icon.addComponent(IconComponent);
  const spinner = icon.addComponent(IconSpinnerComponent, { iconComponent, spinningIcons: ['wait'] });
  const turns = () => icon.countRuns(IconSpinnerComponent.ACTION_TAG);
  void spinner.show();
  testRoot().addChild(icon);
  await engine.step(0.1);
  const log = [turns()];
  for (const keys of [['wait'], ['wait', 'ready'], ['wait']]) {
    for (const key of keys) iconComponent.setIcon(key);
    await engine.step(0.1);
    log.push(turns());
  }
  await spinner.show();
  icon.angle = 50;
  expect([log, turns()]).toEqual([[1, 1, 0, 1], 1]);
  await spinner.hide();
  expect([turns(), icon.angle]).toEqual([0, 0]);
});
