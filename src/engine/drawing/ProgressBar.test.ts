import { expect, test } from 'vitest';
import { child } from '../testing/world';
import { ProgressBar } from './ProgressBar';

test.each([
  [0.25, 50],
  [-1, 0],
  [3, 200],
  [NaN, 0],
])('a progress of %d is kept, and drawn %d long', (progress, length) => {
  const node = child(null, 'groove', { width: 210, height: 30 });
  const bar = child(node, 'bar', { width: 7, height: 20 });
  const meter = node.addComponent(ProgressBar, { bar, totalLength: 200, progress });
  expect([meter.progress, bar.width, bar.height, node.width]).toEqual([progress, length, 20, 210]);
  meter.mode = 'vertical';
  expect(bar.height).toBe(length);
});
