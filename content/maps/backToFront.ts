/** A part of the ground, in cells. Walls are lines, and people are points. */
export interface Area {
  readonly x: number;
  readonly y: number;
  readonly wide: number;
  readonly deep: number;
}

/** How far pictures, such as those of people, can extend beyond their area on both sides. */
const BESIDE = 0.35;

/** Returns whether the second area is in front of the first one, and its picture can cover the first one's. */
export function isBehind(a: Area, b: Area): boolean {
  const [right, low, otherRight, otherLow] = [a.x + a.wide, a.y + a.deep, b.x + b.wide, b.y + b.deep];
  const between = Math.max(b.x - otherLow - right + a.y, a.x - low - otherRight + b.y);
  const across = Number(right <= b.x) - Number(otherRight <= a.x);
  const down = Number(low <= b.y) - Number(otherLow <= a.y);
  return between < 2 * BESIDE && across + down > 0;
}

const lowerCorner = ({ x, y, wide, deep }: Area): number => x + wide + y + deep;

/** Returns things in the order in which they are drawn. Where areas overlap, their lower corners decide. */
export function backToFront<T>(things: readonly T[], areaOf: (thing: T) => Area): T[] {
  const left = things.map((thing) => ({ thing, area: areaOf(thing) }));
  left.sort((a, b) => lowerCorner(a.area) - lowerCorner(b.area));
  const sorted: T[] = [];
  while (left.length > 0) {
    const next = left.findIndex(({ area }) => !left.some((other) => isBehind(other.area, area)));
    sorted.push(...left.splice(Math.max(0, next), 1).map(({ thing }) => thing));
  }
  return sorted;
}
