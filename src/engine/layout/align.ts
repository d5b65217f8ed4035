import type { Rect, Size, Vec2 } from '../geometry';
import type { Box } from './arrange';

/** Distances from the edges and the centre of the room that a box is aligned to. */
export interface AlignRules {
  left?: number;
  right?: number;
  bottom?: number;
  top?: number;
  centerX?: number;
  centerY?: number;
}

export interface PlacedBox extends Box, Vec2 {
  scaleX: number;
  scaleY: number;
}

const AXES = [
  {
    ...({ place: 'x', length: 'width', scale: 'scaleX', anchor: 'anchorX' } as const),
    ...({ low: 'left', high: 'right', center: 'centerX' } as const),
  },
  {
    ...({ place: 'y', length: 'height', scale: 'scaleY', anchor: 'anchorY' } as const),
    ...({ low: 'bottom', high: 'top', center: 'centerY' } as const),
  },
];

/** The size of a box after alignment: distances to two opposite edges determine it. */
export function stretchedSize(rules: AlignRules, box: PlacedBox, room: Rect): Size {
  const size = { width: box.width, height: box.height };
  for (const { length, scale, low, high } of AXES) {
    const [atLow, atHigh] = [rules[low], rules[high]];
    // At scale 0 no size fits.
    if (atLow === undefined || atHigh === undefined || box[scale] === 0) continue;
    size[length] = Math.max(0, room[length] - atLow - atHigh) / Math.abs(box[scale]);
  }
  return size;
}

/** The position of a box after alignment. Two opposite edges take precedence over the centre, that over one edge. */
export function alignedPlace(rules: AlignRules, box: PlacedBox, room: Rect): Vec2 {
  const result = { x: box.x, y: box.y };
  for (const { place, length, scale, anchor, low, high, center } of AXES) {
    const [atLow, atHigh, atCenter] = [rules[low], rules[high], rules[center]];
    const free = room[length] - box[length] * Math.abs(box[scale]);
    const isStretched = atLow !== undefined && atHigh !== undefined;
    let start: number;
    if (atCenter !== undefined && !isStretched) start = free / 2 + atCenter;
    else if (atLow !== undefined) start = atLow;
    else if (atHigh !== undefined) start = free - atHigh;
    else continue;
    const toOrigin = box[scale] < 0 ? box[anchor] - 1 : box[anchor];
    result[place] = room[place] + start + toOrigin * box[length] * box[scale];
  }
  return result;
}
