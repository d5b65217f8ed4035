import { Random } from '#core/random/Random';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { type Ease, easings } from '#engine/runs/easings';
import { type BentFlight, bentFlight, emerge, hop, placeOf, swell, vanish } from '#engine/runs/motions';
import type { Step } from '#engine/runs/Step';
import { by, par, seq, set, to, wait } from '#engine/runs/steps';
import { TweenAnimation } from './NodeAnimation';

const { sineIn, sineOut } = easings;

export interface MoveOptions {
  delay?: number;
  duration?: number;
  easing?: Ease;
  /** The node grows by this factor on its way. */
  scaleMiddle?: number;
  /** The angle to which the node turns on its way, in degrees. */
  angle?: number;
  /** Whether the node disappears when it arrives. */
  fadeOut?: boolean;
}

function move(
  node: Node,
  position: Vec2,
  { delay = 0, duration = 0.4, easing = sineIn, scaleMiddle, angle, fadeOut = false }: MoveOptions,
): Step {
  const steps = [to(duration, { position }, easing)];
  if (scaleMiddle !== undefined) {
    const scale = { x: node.scaleX, y: node.scaleY };
    steps.push(swell(duration, { factor: scaleMiddle, share: 0.6, scale }));
  }
  if (angle !== undefined) steps.push(to(duration, { angle }));
  if (fadeOut) steps.push(vanish(duration, 0.03));
  return seq(wait(delay), par(...steps));
}

export class MoveToPositionAnimation extends TweenAnimation {
  constructor(node: Node, position: Vec2, options: MoveOptions = {}) {
    super(node, (node) => move(node, position, options));
  }
}

/** Moves to the position that another node has when the animation starts. The nodes can have different parents. */
export class MoveToNodeAnimation extends TweenAnimation {
  constructor(node: Node, goal: Node, options: MoveOptions = {}) {
    super(node, (node) => move(node, placeOf(goal, node), options));
  }
}

export interface MoveBezierOptions extends Partial<Omit<BentFlight, 'fade'>> {
  delay?: number;
}

/** Flies to another node in a curve, grows on the way, and disappears when it arrives. */
export class MoveBezierAnimation extends TweenAnimation {
  constructor(node: Node, goal: Node, { delay = 0, duration = 1, ...way }: MoveBezierOptions = {}) {
    super(node, (node) => seq(wait(delay), bentFlight(node, goal, { ...way, duration, fade: 0.02 })));
  }
}

export interface FountainOptions {
  delay?: number;
  duration?: number;
  /** The largest distance from the start to the landing. */
  range?: Vec2;
  heightRange?: { min: number; max: number };
  scaleRange?: { min: number; max: number };
}

/** Jumps up and lands nearby, in a random place. */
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
      return seq(
        set({ scale: 0.5, opacity: 0 }),
        wait(delay),
        par(emerge(duration, peak, scale), by(duration, { x }, sineOut), hop(duration, rise, y)),
      );
    });
  }
}
