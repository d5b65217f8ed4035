import './startScene';
import { expect, test, vi } from 'vitest';
import { ProgressBar } from '#engine/drawing/ProgressBar';
import { engine } from '#engine/engine';
import { scenes } from '#engine/scenes/scenes';

test('the first page loads what comes next, and says what there is behind it', async () => {
  const reported: unknown[] = [];
  engine.onError = (error) => void reported.push(error);
  await engine.start();
  const progress = scenes.find('Canvas/progress')!;
  expect(progress.activeInHierarchy).toBe(true);
  await vi.waitUntil(() => scenes.find('Canvas/sign'), { timeout: 10_000 });
  expect([progress.getComponent(ProgressBar)?.progress, progress.active, reported]).toEqual([1, false, []]);
});
