import { expect, test } from 'vitest';
import { simulate } from './simulate';

test.each([1, 2, 4, 5, 6])('game %i survives its device and its network', async (seed) => {
  const { broken, restarts } = await simulate({ seed, inputs: 300 });
  expect(broken).toBeNull();
  expect(restarts).toBeGreaterThan(1);
});
