import { expect, test, vi } from 'vitest';
import type { Clip } from '#engine/clip/Clip';
import { engine } from '#engine/engine';
import { child, testRoot } from '#engine/testing/world';
import { AppearanceAnimationComponent } from './AppearanceAnimationComponent';

const fade: Clip = {
  name: 'fade',
  duration: 1,
  tracks: [
    {
      prop: 'opacity',
      keys: [
        [0, 0],
        [1, 200],
      ],
    },
  ],
};

test.each([
  ['at its end', {}, 1],
  ['at the end of its first pass', { repeat: 3 }, 1],
  ['at its event', { events: [{ time: 0.5, name: 'onAnimationEnd' }] }, 0.5],
])('the promise for a clip resolves %s', async (_, more, seconds) => {
  const node = child(testRoot(), 'card');
  const showClip = { ...fade, ...more };
  const appearance = node.addComponent(AppearanceAnimationComponent, { showClip, showDelay: 1 });
  const shown = vi.fn();
  void appearance.show().then(shown);
  await engine.step(0.75 + seconds);
  expect(shown).not.toHaveBeenCalled();
  await engine.step(0.25);
  expect(shown).toHaveBeenCalledOnce();
  expect(node.opacity).toBe(200 * seconds);
});

test('nothing is played, and the promise resolves, for an inactive node or without a clip', async () => {
  const node = child(testRoot(), 'card');
  const appearance = node.addComponent(AppearanceAnimationComponent, { showClip: fade, hideOnLoad: true });
  expect(node.opacity).toBe(0);
  const shown = appearance.show();
  await engine.step(0.5);
  node.active = false;
  await shown;
  await appearance.show();
  node.active = true;
  await appearance.hide();
});
