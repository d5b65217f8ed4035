import { expect, test } from 'vitest';
import { type Box, type LayoutRules, neededSize, places } from './arrange';

const box = (width: number, height: number, anchorX = 0.5, anchorY = 0.5): Box => ({
  width,
  height,
  anchorX,
  anchorY,
});

const RULES: LayoutRules = {
  type: 'none',
  resizeMode: 'container',
  startAxis: 'horizontal',
  horizontalDirection: 'leftToRight',
  verticalDirection: 'topToBottom',
  paddingLeft: 10,
  paddingRight: 20,
  paddingTop: 1,
  paddingBottom: 2,
  spacingX: 5,
  spacingY: 3,
};

const pair = [box(100, 40), box(50, 60)];
const grid = [box(40, 10), box(40, 20), box(30, 10), box(90, 30)];

test.each<[string, Partial<LayoutRules>, Box[], [number, number], (number | undefined)[][]]>([
  ['a row', { type: 'horizontal' }, pair, [185, 60], [[60], [140]]],
  [
    'a row from the right',
    { type: 'horizontal', horizontalDirection: 'rightToLeft' },
    pair,
    [185, 60],
    [[115], [35]],
  ],
  [
    'a column',
    { type: 'vertical' },
    pair,
    [100, 106],
    [
      [undefined, 85],
      [undefined, 32],
    ],
  ],
  [
    'a column from below',
    { type: 'vertical', verticalDirection: 'bottomToTop' },
    pair,
    [100, 106],
    [
      [undefined, 22],
      [undefined, 75],
    ],
  ],
  [
    'children at their own anchors',
    { type: 'horizontal' },
    [box(100, 40, 0), box(50, 40, 1)],
    [185, 40],
    [[10], [165]],
  ],
  ['wide paddings around a thin row', { type: 'vertical' }, [box(5, 5)], [30, 8], [[undefined, 4.5]]],
  [
    'rows of a grid',
    { type: 'grid' },
    grid,
    [120, 69],
    [
      [30, 63],
      [75, 58],
      [25, 40],
      [55, 17],
    ],
  ],
  ['nothing', {}, pair, [120, 100], [[], []]],
])('%s', (_, changes, items, [width, height], expected) => {
  const rules = { ...RULES, ...changes };
  const size = neededSize(rules, items, { width: 120, height: 100 });
  expect(size).toEqual({ width, height });
  const found = places(rules, items, box(width, height, 0, 0));
  expect(found.map(({ x, y }) => [x, y])).toEqual(expected.map(([x, y]) => [x, y]));
});

test('columns of a grid keep its height', () => {
  const rules: LayoutRules = { ...RULES, type: 'grid', startAxis: 'vertical' };
  expect(neededSize(rules, grid, { width: 0, height: 40 })).toEqual({
    width: 10 + 40 + 5 + 90 + 20 + 5 + 30,
    height: 40,
  });
});
