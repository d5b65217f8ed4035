import { expect, test, vi } from 'vitest';
import { scenes } from '#engine/scenes/scenes';
import { child, testRoot } from '#engine/testing/world';
import { BackdropController } from '#framework/ui/backdrop/BackdropController';
import { ClearOfLightComponent } from './ClearOfLightComponent';

test('a hint moves by the shortest distance to uncover a highlighted node without leaving the screen', () => {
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
  // There is not enough space below the item.
  expect(hint.y).toBe(-142);
  light(0);
  expect(hint.y).toBe(158);
  // The hint may cover a node that is larger than itself, such as a window.
  light(0, 900);
  expect(hint.y).toBe(158);
});
