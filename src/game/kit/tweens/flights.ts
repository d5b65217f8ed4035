import type { Node } from '#engine/nodes/Node';
import { type Ease, easings } from '#engine/runs/easings';
import { type BendPoint, type BentFlight, bentFlight, placeOf, swell, vanish } from '#engine/runs/motions';
import { par, to, wait } from '#engine/runs/steps';
import { Tween } from '#engine/runs/Tween';

export interface MoveOptions {
  readonly delay?: number;
  readonly duration?: number;
  readonly easing?: Ease;
  /**
   * The largest scale during the flight, as a factor. At the end, the node has the size of the goal. With `null`, it
   * keeps its size.
   */
  readonly scaleMiddle?: number | null;
  /** Whether it fades out during the flight. */
  readonly fadeOut?: boolean;
}

/** Moves the node in a straight line to the present position of the goal. */
export class MoveAnimation extends Tween {
  constructor(
    node: Node,
    goal: Node,
    {
      delay = 0,
      duration = 0.4,
      easing = easings.sineIn,
      scaleMiddle = 1.2,
      fadeOut = true,
    }: MoveOptions = {},
  ) {
    super(node);
    const steps = [to(duration, { position: placeOf(goal, node) }, easing)];
    if (scaleMiddle !== null) {
      const scale = { x: goal.scaleX, y: goal.scaleY };
      steps.push(swell(duration, { factor: scaleMiddle, share: 0.6, scale }));
    }
    if (fadeOut) steps.push(vanish(duration, 0.03));
    this.add(wait(delay), par(...steps));
  }
}

export interface MoveBezierOptions extends Partial<Omit<BentFlight, 'points' | 'fade'>> {
  readonly delay?: number;
  /** Two bends of the curve. Further ones are ignored. */
  readonly points?: readonly BendPoint[];
}

/**
 * Moves the node along a curve to the present position of the goal. The node grows during the flight, and has faded out
 * at the end.
 */
export class MoveBezierAnimation extends Tween {
  constructor(node: Node, goal: Node, { delay = 0, duration = 1.2, scale, points }: MoveBezierOptions = {}) {
    super(node);
    const way = { duration, scale, points: points && firstTwo(points), fade: 0.05 };
    this.add(wait(delay), bentFlight(node, goal, way));
  }
}

function firstTwo([first, second]: readonly BendPoint[]): [BendPoint, BendPoint] {
  if (!first || !second) throw new Error('Points length must be equal to 2');
  return [first, second];
}
