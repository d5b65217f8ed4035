import type { Size, Vec2 } from '#engine/geometry';

/** The largest number of rounds, more than the open tasks ever need. */
const ROUNDS = 60;
/** An additional distance, so that marks do not overlap again because of rounding. */
const HAIR = 0.01;

/** Moves places apart until each has this much space, but no further than necessary. */
export function moveApart(places: readonly Vec2[], { width, height }: Size): Vec2[] {
  const moved = places.map(({ x, y }) => ({ x, y }));
  for (let round = 0; round < ROUNDS; round++) {
    let isSettled = true;
    moved.forEach((a, i) => {
      for (const b of moved.slice(i + 1)) {
        const [beside, above] = [width - Math.abs(a.x - b.x), height - Math.abs(a.y - b.y)];
        if (beside <= 0 || above <= 0) continue;
        isSettled = false;
        const axis = beside < above ? 'x' : 'y';
        const way = (Math.min(beside, above) / 2 + HAIR) * (a[axis] < b[axis] ? 1 : -1);
        a[axis] -= way;
        b[axis] += way;
      }
    });
    if (isSettled) break;
  }
  return moved;
}
