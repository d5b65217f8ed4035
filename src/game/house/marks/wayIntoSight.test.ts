import { expect, test } from 'vitest';
import { wayIntoSight } from './wayIntoSight';

const screen = { width: 720, height: 1560 };

test.each([
  ['not for a visible mark', [{ x: 300, y: 700 }], { x: 0, y: 0 }],
  ['down for a mark that the buttons cover', [{ x: 660, y: 1200 }], { x: -10, y: -130 }],
  [
    'sideways for a mark at the edge, if the other one stays visible',
    [
      { x: 500, y: 900 },
      { x: 710, y: 800 },
    ],
    { x: -60, y: 0 },
  ],
  [
    'not for a mark that is too far away',
    [
      { x: 300, y: 700 },
      { x: 2000, y: 700 },
    ],
    { x: 0, y: 0 },
  ],
  ['not without marks', [], { x: 0, y: 0 }],
])('the camera moves to the marks after a story: %s', (_, marks, way) => {
  expect(wayIntoSight(marks, screen)).toEqual(way);
});
