import { afterEach, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { pathOf, Touch } from '#engine/input/Touch';
import { TouchEvent } from '#engine/input/TouchEvent';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { child } from '#engine/testing/world';
import { LateTapFilter } from './LateTapFilter';
import { UIAnimationComponent } from './UIAnimationComponent';

afterEach(() => scenes.current.destroyChildren());

test.each([
  { name: 'five taps a second', pause: 0.2, x: 0, taps: 4, heard: 0 },
  { name: 'two taps a second', pause: 0.5, x: 0, taps: 4, heard: 0 },
  { name: 'two taps a second that go on for long', pause: 0.5, x: 0, taps: 6, heard: 2 },
  { name: 'a pause before the next tap', pause: 0.7, x: 0, taps: 1, heard: 1 },
  { name: 'taps on another place', pause: 0.2, x: 150, taps: 4, heard: 4 },
])('a button that comes up in place of a talk: $name', async ({ pause, x, taps, heard }) => {
  const canvas = child(scenes.current, 'Canvas');
  const button = child(canvas, 'button');
  button.addComponent(LateTapFilter);
  const animation = button.addComponent(UIAnimationComponent);
  let count = 0;
  button.on('touch-start', () => count++);

  let last: Touch | null = null;
  const tap = (target: Node, start: number) => {
    last = new Touch(1, { x: start, y: 0 }, pathOf(target), last);
    new TouchEvent('touch-start', last, [last]).send();
    frames.act(pause);
  };
  await animation.hide(0);
  tap(child(canvas, 'talk'), 0);
  await animation.show(0);
  frames.act(0.05);
  for (let i = 0; i < taps; i++) tap(button, x);
  expect(count).toBe(heard);
});

test('a list that a finger moves too early still hears its end', () => {
  const window = child(child(scenes.current, 'Canvas'), 'window');
  const list = child(window, 'list');
  window.addComponent(LateTapFilter).ignoreAll(1);
  const touch = new Touch(1, { x: 0, y: 0 }, pathOf(list));
  const ends = vi.fn();
  list.on('touch-end', ends);
  new TouchEvent('touch-move', touch, [touch]).claim(list);
  new TouchEvent('touch-end', touch, [touch]).send();
  expect(ends).toHaveBeenCalledOnce();
});
