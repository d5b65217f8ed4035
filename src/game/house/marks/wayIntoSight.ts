import type { Size, Vec2 } from '#engine/geometry';

/**
 * The distance that a mark must keep from each edge of the screen, because of the interface and its own size. At the top,
 * there are the counters and two buttons.
 */
const EDGE = { side: 70, bottom: 250, top: 490 };
/** The largest share of the screen for the top edge. On low screens, marks can stand between the buttons. */
const MOST = 0.35;

const reach = (values: readonly number[]) => [Math.min(...values), Math.max(...values)] as const;

/** Returns how far values must move to lie between two bounds. */
const back = (values: readonly number[], from: number, to: number): number => {
  const [low, high] = reach(values);
  return Math.max(0, from - low) + Math.min(0, to - high);
};

/**
 * Returns how far marks must move on the screen so that the one nearest to the middle is completely visible, together
 * with as many of the others as fit.
 */
export function wayIntoSight(marks: readonly Vec2[], { width, height }: Size): Vec2 {
  const distance = ({ x, y }: Vec2) => Math.hypot(x - width / 2, y - height / 2);
  const [right, top] = [width - EDGE.side, height - Math.min(EDGE.top, height * MOST)];
  const fits = (places: readonly Vec2[]) => {
    const [[left, far], [low, high]] = [reach(places.map(({ x }) => x)), reach(places.map(({ y }) => y))];
    return far - left <= right - EDGE.side && high - low <= top - EDGE.bottom;
  };
  const seen: Vec2[] = [];
  for (const place of marks.toSorted((a, b) => distance(a) - distance(b)))
    if (fits([...seen, place])) seen.push(place);
  if (seen.length === 0) return { x: 0, y: 0 };
  return {
    x: back(
      seen.map(({ x }) => x),
      EDGE.side,
      right,
    ),
    y: back(
      seen.map(({ y }) => y),
      EDGE.bottom,
      top,
    ),
  };
}
