import { expect, test } from 'vitest';
import { wayIntoSight } from './wayIntoSight';

const screen = { width: 720, height: 1560 };

test.each([
  ['one in sight stays', [{ x: 300, y: 700 }], { x: 0, y: 0 }],
  ['one below the counters comes down', [{ x: 460, y: 1400 }], { x: 0, y: -140 }],
  [
    'one that is cut off comes in, if the other one stays',
    [
      { x: 500, y: 900 },
      { x: 710, y: 800 },
    ],
    { x: -60, y: 0 },
  ],
  [
    'one too far away is left out',
    [
      { x: 300, y: 700 },
      { x: 2000, y: 700 },
    ],
    { x: 0, y: 0 },
  ],
  ['there may be none', [], { x: 0, y: 0 }],
])('the camera moves to the marks after a story: %s', (_, marks, way) => {
  expect(wayIntoSight(marks, screen)).toEqual(way);
});
