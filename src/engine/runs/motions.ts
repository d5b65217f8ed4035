import type { Vec2 } from '../geometry';
import type { NodeShape } from '../nodes/NodeShape';
import { easings, elasticOut } from './easings';
import type { Step } from './Step';
import { by, par, scaleBy, seq, to, wait } from './steps';

const { bounceOut, sineInOut, sineOut } = easings;

/** Gives way and springs back to full size: something has arrived. */
export const nod = (duration: number, scale: number): Step =>
  seq(to(0.1 * duration, { scale }, sineOut), to(0.9 * duration, { scale: 1 }, elasticOut(3)));

/** Comes into sight at once, grows to the size `peak`, and settles at the size `scale`. */
export const emerge = (duration: number, peak: number, scale: number): Step =>
  par(
    to(0.05 * duration, { opacity: 255 }),
    seq(to(0.34 * duration, { scale: peak }, sineInOut), to(0.66 * duration, { scale }, sineInOut)),
  );

/** Rises by `rise` and drops with a few bounces, to end `y` above where it was. In time with `emerge`. */
export const hop = (duration: number, rise: number, y: number): Step =>
  seq(by(0.34 * duration, { y: rise }, sineOut), by(0.66 * duration, { y: y - rise }, bounceOut));

export interface Swelling {
  readonly factor: number;
  /** The part of the time for which it grows. */
  readonly share: number;
  /** The size that it has in the end. */
  readonly scale: Vec2;
}

/** Grows by a factor on its way, as if it came closer. */
export const swell = (duration: number, { factor, share, scale }: Swelling): Step =>
  seq(scaleBy(share * duration, factor, sineInOut), to((1 - share) * duration, { scale }, sineInOut));

/** Fades out in the last part of a flight. */
export const vanish = (duration: number, share: number): Step =>
  seq(wait((1 - share) * duration), to(share * duration, { opacity: 0 }));

/** Where the goal stands, as seen from the parent of the node that is to fly there. */
export const placeOf = (goal: NodeShape, { parent }: NodeShape): Vec2 =>
  parent ? goal.placeIn(parent) : goal.toWorld();

/** How far to the right of the way a point lies, in degrees, and how far along it, as a share of the way. */
export type BendPoint = readonly [degrees: number, share: number];

/** Two control points that bend the way from `start` to `end`. The second is seen from the end. */
export const bends = (start: Vec2, end: Vec2, [out, back]: readonly [BendPoint, BendPoint]) =>
  [aside(start, end, out), aside(end, start, back)] as const;

/** The point beside the way from `from` to `to`, turned clockwise around `from`. */
function aside(from: Vec2, to: Vec2, [degrees, share]: BendPoint): Vec2 {
  const [x, y] = [to.x - from.x, to.y - from.y];
  const angle = Math.atan2(y, x) - (degrees * Math.PI) / 180;
  const distance = Math.hypot(x, y) * share * Math.SQRT2;
  return { x: from.x + Math.cos(angle) * distance, y: from.y + Math.sin(angle) * distance };
}
