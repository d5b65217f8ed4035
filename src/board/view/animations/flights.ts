import { Random } from '#core/random/Random';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { type Ease, easings } from '#engine/runs/easings';
import type { Step } from '#engine/runs/Step';
import { bezierTo, by, par, scaleBy, seq, set, to, wait } from '#engine/runs/steps';
import { TweenAnimation } from './NodeAnimation';

const { bounceOut, sineIn, sineInOut, sineOut } = easings;

/** Where the goal stands, as seen from the parent of the node that is to fly there. */
export const placeOf = (goal: Node, node: Node): Vec2 =>
  node.parent ? goal.placeIn(node.parent) : goal.toWorld({ x: 0, y: 0 });

export interface MoveOptions {
  delay?: number;
  duration?: number;
  easing?: Ease;
  /** The node grows by this factor on its way. */
  scaleMiddle?: number;
  /** It is gone when it arrives. */
  fadeOut?: boolean;
}

function move(
  node: Node,
  position: Vec2,
  { delay = 0, duration = 0.4, easing = sineIn, scaleMiddle, fadeOut = false }: MoveOptions,
): Step {
  const steps = [to(duration, { position }, easing)];
  if (scaleMiddle !== undefined) {
    const { scale } = node;
    const swell = scaleBy(0.6 * duration, scaleMiddle, sineInOut);
    steps.push(seq(swell, to(0.4 * duration, { scale }, sineInOut)));
  }
  if (fadeOut) steps.push(seq(wait(0.97 * duration), to(0.03 * duration, { opacity: 0 })));
  return seq(wait(delay), par(...steps));
}

export class MoveToPositionAnimation extends TweenAnimation {
  constructor(node: Node, position: Vec2, options: MoveOptions = {}) {
    super(node, (node) => move(node, position, options));
  }
}

/** Moves to where another node stands when the animation starts, wherever that is in the scene. */
export class MoveToNodeAnimation extends TweenAnimation {
  constructor(node: Node, goal: Node, options: MoveOptions = {}) {
    super(node, (node) => move(node, placeOf(goal, node), options));
  }
}

/** How far to the right of the way a point lies, in degrees, and how far along it, as a share of the way. */
export type BendPoint = readonly [degrees: number, share: number];

export interface MoveBezierOptions {
  delay?: number;
  duration?: number;
  scale?: number;
  points?: readonly [BendPoint, BendPoint];
}

/** Flies to another node on a bent way, swelling, and is gone when it arrives. */
export class MoveBezierAnimation extends TweenAnimation {
  constructor(
    node: Node,
    goal: Node,
    {
      delay = 0,
      duration = 1,
      scale = 2,
      points: [[outAngle, outShare], [inAngle, inShare]] = [
        [45, 0.5],
        [45, 0.5],
      ],
    }: MoveBezierOptions = {},
  ) {
    super(node, (node) => {
      const start = node.position;
      const end = placeOf(goal, node);
      const bends = [aside(start, end, outAngle, outShare), aside(end, start, inAngle, inShare)] as const;
      return seq(
        wait(delay),
        par(
          seq(
            scaleBy(0.7 * duration, scale, sineInOut),
            to(0.3 * duration, { scaleX: goal.scaleX, scaleY: goal.scaleY }, sineInOut),
          ),
          bezierTo(duration, ...bends, end, sineIn),
          seq(wait(0.98 * duration), to(0.02 * duration, { opacity: 0 })),
        ),
      );
    });
  }
}

/** The point beside the way from `from` to `to`, turned clockwise around `from`. */
function aside(from: Vec2, to: Vec2, degrees: number, share: number): Vec2 {
  const [x, y] = [to.x - from.x, to.y - from.y];
  const angle = Math.atan2(y, x) - (degrees * Math.PI) / 180;
  const distance = Math.hypot(x, y) * share * Math.SQRT2;
  return { x: from.x + Math.cos(angle) * distance, y: from.y + Math.sin(angle) * distance };
}

export interface FountainOptions {
  delay?: number;
  duration?: number;
  /** How far it may land from where it started. */
  range?: Vec2;
  heightRange?: { min: number; max: number };
  scaleRange?: { min: number; max: number };
}

/** Bursts out of its place and drops nearby. */
export class FountainAnimation extends TweenAnimation {
  constructor(
    node: Node,
    {
      delay = 0,
      duration = 0.5,
      range = { x: 130, y: 20 },
      heightRange = { min: 120, max: 140 },
      scaleRange = { min: 1.1, max: 1.4 },
    }: FountainOptions = {},
  ) {
    super(node, ({ scale }) => {
      const random = new Random();
      const x = random.getInteger(-range.x, range.x);
      const y = random.getInteger(-range.y, range.y);
      const rise = Math.abs(y + Math.abs(range.y) + random.getInteger(heightRange.min, heightRange.max));
      const peak = random.getFloat(scaleRange.min, scaleRange.max);
      const [up, down] = [0.34 * duration, 0.66 * duration];
      return seq(
        set({ scale: 0.5, opacity: 0 }),
        wait(delay),
        par(
          to(0.05 * duration, { opacity: 255 }),
          seq(to(up, { scale: peak }, sineInOut), to(down, { scale }, sineInOut)),
          by(duration, { x }, sineOut),
          seq(by(up, { y: rise }, sineOut), by(down, { y: y - rise }, bounceOut)),
        ),
      );
    });
  }
}
