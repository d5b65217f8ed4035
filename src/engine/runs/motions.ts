import type { Vec2 } from '../geometry';
import type { NodeShape } from '../nodes/NodeShape';
import { easings, elasticOut } from './easings';
import type { Step } from './Step';
import { bezierTo, by, par, scaleBy, seq, to, wait } from './steps';

const { bounceOut, sineIn, sineInOut, sineOut } = easings;

/** Changes the size for a moment, then springs back to 1: the player sees that something has arrived. */
export const nod = (duration: number, scale: number): Step =>
  seq(to(0.1 * duration, { scale }, sineOut), to(0.9 * duration, { scale: 1 }, elasticOut(3)));

/** Appears at once, grows to the size `peak`, and settles at the size `scale`. */
export const emerge = (duration: number, peak: number, scale: number): Step =>
  par(
    to(0.05 * duration, { opacity: 255 }),
    seq(to(0.34 * duration, { scale: peak }, sineInOut), to(0.66 * duration, { scale }, sineInOut)),
  );

/** Rises by `rise` and drops with a few bounces, to end `y` above the start. Its timing fits `emerge`. */
export const hop = (duration: number, rise: number, y: number): Step =>
  seq(by(0.34 * duration, { y: rise }, sineOut), by(0.66 * duration, { y: y - rise }, bounceOut));

export interface Swelling {
  readonly factor: number;
  /** The share of the time in which it grows. */
  readonly share: number;
  /** The size at the end. */
  readonly scale: Vec2;
}

/** Grows by a factor during a flight, as if it came closer, and ends at the size `scale`. */
export const swell = (duration: number, { factor, share, scale }: Swelling): Step =>
  seq(scaleBy(share * duration, factor, sineInOut), to((1 - share) * duration, { scale }, sineInOut));

/** Fades out in the last part of a flight. */
export const vanish = (duration: number, share: number): Step =>
  seq(wait((1 - share) * duration), to(share * duration, { opacity: 0 }));

/** The position of the goal in the coordinates in which the flying node moves. */
export const placeOf = (goal: NodeShape, { parent }: NodeShape): Vec2 =>
  parent ? goal.placeIn(parent) : goal.toWorld();

/**
 * A point beside a straight line: the angle to the right in degrees, and the distance as a share of the line's length.
 */
export type BendPoint = readonly [degrees: number, share: number];

export interface BentFlight {
  readonly duration: number;
  /** The node grows by this factor during the flight, and ends with the size of the goal. */
  readonly scale?: number;
  /** The two control points of the curve. The second one is measured from the goal. */
  readonly points?: readonly [BendPoint, BendPoint];
  /** The last share of the time, in which it fades out. */
  readonly fade: number;
}

const S_CURVE: readonly [BendPoint, BendPoint] = [
  [45, 0.5],
  [45, 0.5],
];

/** Flies to the present position of the goal, and is invisible when it arrives. */
export function bentFlight(
  node: NodeShape,
  goal: NodeShape,
  { duration, scale: factor = 2, points: [out, back] = S_CURVE, fade }: BentFlight,
): Step {
  const [start, end] = [node.position, placeOf(goal, node)];
  const scale = { x: goal.scaleX, y: goal.scaleY };
  return par(
    swell(duration, { factor, share: 0.7, scale }),
    bezierTo(duration, aside(start, end, out), aside(end, start, back), end, sineIn),
    vanish(duration, fade),
  );
}

/** The point that is given relative to the line from `from` to `to`, turned clockwise around `from`. */
function aside(from: Vec2, to: Vec2, [degrees, share]: BendPoint): Vec2 {
  const [x, y] = [to.x - from.x, to.y - from.y];
  const angle = Math.atan2(y, x) - (degrees * Math.PI) / 180;
  const distance = Math.hypot(x, y) * share * Math.SQRT2;
  return { x: from.x + Math.cos(angle) * distance, y: from.y + Math.sin(angle) * distance };
}
