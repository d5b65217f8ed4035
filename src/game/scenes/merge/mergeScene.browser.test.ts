import './mergeScene';
import { expect, test, vi } from 'vitest';
import { engine } from '#engine/engine';
import { scenes } from '#engine/scenes/scenes';

test('the scene names all that it shows', async () => {
  const warn = vi.spyOn(console, 'warn');
  await engine.open(document.body);
  await scenes.preload('Merge');
  await scenes.load('Merge');
  await engine.step(0.1);
  expect(warn.mock.calls).toEqual([]);
});
