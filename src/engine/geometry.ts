export interface Vec2 {
  x: number;
  y: number;
}

export const ORIGIN: Readonly<Vec2> = { x: 0, y: 0 };

export interface Size {
  width: number;
  height: number;
}

/** `x` and `y` are the lower left corner. */
export interface Rect extends Vec2, Size {}

/** Whether two convex polygons overlap or touch. */
export function polygonsMeet(a: readonly Vec2[], b: readonly Vec2[]): boolean {
  return a.length > 0 && b.length > 0 && !isApart(a, b) && !isApart(b, a);
}

/** Whether one of `a`'s edges separates the two polygons. */
function isApart(a: readonly Vec2[], b: readonly Vec2[]): boolean {
  return a.some((corner, i) => {
    const next = a[(i + 1) % a.length]!;
    const normal = { x: next.y - corner.y, y: corner.x - next.x };
    const along = ({ x, y }: Vec2) => x * normal.x + y * normal.y;
    const [ofA, ofB] = [a.map(along), b.map(along)];
    return Math.max(...ofA) < Math.min(...ofB) || Math.max(...ofB) < Math.min(...ofA);
  });
}
