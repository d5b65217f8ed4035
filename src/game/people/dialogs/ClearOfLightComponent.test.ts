import { expect, test, vi } from 'vitest';
import { scenes } from '#engine/scenes/scenes';
import { child, testRoot } from '#engine/testing/world';
import { BackdropController } from '#framework/ui/backdrop/BackdropController';
import { ClearOfLightComponent } from './ClearOfLightComponent';

test('a hint makes room for what is highlighted, by the shortest way that leaves it on the screen', () => {
  const root = testRoot();
  vi.spyOn(scenes, 'current', 'get').mockReturnValue(root);
  const canvas = child(root, 'Canvas', { width: 700, height: 1000 });
  const backdrop = child(canvas, 'backdrop').addComponent(BackdropController, { target: canvas });
  const light = (y: number, height = 100) =>
    backdrop.highlight(child(canvas, 'item', { y, width: 100, height }));
  light(-300);
  const hint = child(null, 'hint', { y: -350, width: 600, height: 200 });
  hint.addComponent(ClearOfLightComponent);
  canvas.addChild(hint);
  // Below the item there is no room.
  expect(hint.y).toBe(-142);
  light(0);
  expect(hint.y).toBe(158);
  // It may lie upon a window.
  light(0, 900);
  expect(hint.y).toBe(158);
});
