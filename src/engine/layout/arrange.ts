import type { Size, Vec2 } from '../geometry';

export interface LayoutRules {
  type: 'none' | 'horizontal' | 'vertical' | 'grid';
  /** With "container" the node takes the size of its content. */
  resizeMode: 'none' | 'container';
  /** The direction in which a grid fills its lines. Along it the node's size is kept. */
  startAxis: 'horizontal' | 'vertical';
  horizontalDirection: 'leftToRight' | 'rightToLeft';
  verticalDirection: 'topToBottom' | 'bottomToTop';
  paddingLeft: number;
  paddingRight: number;
  paddingTop: number;
  paddingBottom: number;
  spacingX: number;
  spacingY: number;
}

/** A rectangle with an anchor. */
export interface Box extends Size {
  anchorX: number;
  anchorY: number;
}

/** Rounding errors below this do not start a new line. */
const TOLERANCE = 1e-6;

const axes = {
  horizontal: {
    across: 'vertical',
    place: 'x',
    length: 'width',
    anchor: 'anchorX',
    spacing: 'spacingX',
    low: 'paddingLeft',
    high: 'paddingRight',
    isFromLow: ({ horizontalDirection }: LayoutRules) => horizontalDirection === 'leftToRight',
  },
  vertical: {
    across: 'horizontal',
    place: 'y',
    length: 'height',
    anchor: 'anchorY',
    spacing: 'spacingY',
    low: 'paddingBottom',
    high: 'paddingTop',
    isFromLow: ({ verticalDirection }: LayoutRules) => verticalDirection === 'bottomToTop',
  },
} as const;

type Axis = (typeof axes)[keyof typeof axes];

const paddings = (rules: LayoutRules, { low, high }: Axis) => rules[low] + rules[high];

/** The sum of lengths with paddings and spacings. */
const total = (lengths: readonly number[], rules: LayoutRules, axis: Axis) =>
  lengths.reduce((sum, length) => sum + length, paddings(rules, axis)) +
  rules[axis.spacing] * (lengths.length - 1);

const largest = (items: readonly Box[], { length }: Axis) => Math.max(...items.map((item) => item[length]));

/** The fields of the node itself on which the positions of its children depend. */
export const followedFields: Readonly<Record<LayoutRules['type'], readonly (keyof Box)[]>> = {
  none: [],
  horizontal: ['width', 'anchorX'],
  vertical: ['height', 'anchorY'],
  grid: ['width', 'anchorX', 'height', 'anchorY'],
};

/** Splits the items of a grid into lines that fit the box. */
function lines(items: readonly Box[], rules: LayoutRules, axis: Axis, box: Size): Box[][] {
  const result: Box[][] = [];
  let [line, end]: [Box[], number] = [[], 0];
  for (const item of items) {
    end += rules[axis.spacing] + item[axis.length];
    if (line.length === 0 || end > box[axis.length] + TOLERANCE) {
      result.push((line = []));
      end = paddings(rules, axis) + item[axis.length];
    }
    line.push(item);
  }
  return result;
}

/** The size that a box needs for its items, of which there is at least one. */
export function neededSize(rules: LayoutRules, items: readonly Box[], { width, height }: Size): Size {
  const size = { width, height };
  if (rules.type === 'none') return size;
  const axis = axes[rules.type === 'grid' ? rules.startAxis : rules.type];
  const across = axes[axis.across];
  if (rules.type === 'grid') {
    const thick = lines(items, rules, axis, size).map((line) => largest(line, across));
    size[across.length] = total(thick, rules, across);
  } else {
    const lengths = items.map((item) => item[axis.length]);
    size[axis.length] = total(lengths, rules, axis);
    size[across.length] = Math.max(paddings(rules, across), largest(items, across));
  }
  return size;
}

/** The positions of the items within the box. Rows set only `x`, columns only `y`. */
export function places(rules: LayoutRules, items: readonly Box[], box: Box): Partial<Vec2>[] {
  if (rules.type === 'none') return items.map(() => ({}));
  if (rules.type !== 'grid') {
    const axis = axes[rules.type];
    return inRow(rules, items, box, axis).map((place) => ({ [axis.place]: place }));
  }
  const axis = axes[rules.startAxis];
  const across = axes[axis.across];
  let start = 0;
  return lines(items, rules, axis, box).flatMap((line) => {
    const along = inRow(rules, line, box, axis);
    const sideways = line.map((item) => inRow(rules, [item], box, across, start)[0]);
    start += largest(line, across) + rules[across.spacing];
    return line.map((_, i) => ({ [axis.place]: along[i], [across.place]: sideways[i] }));
  });
}

/** Coordinates along one axis for items in a row, beginning at the edge that the direction says. */
function inRow(rules: LayoutRules, items: readonly Box[], box: Box, axis: Axis, start = 0): number[] {
  const { length, anchor, spacing, low, high } = axis;
  const isFromLow = axis.isFromLow(rules);
  let end = start + rules[isFromLow ? low : high];
  return items.map((item) => {
    const near = end;
    end += item[length] + rules[spacing];
    const edge = isFromLow ? near : box[length] - near - item[length];
    return edge - box[anchor] * box[length] + item[anchor] * item[length];
  });
}
