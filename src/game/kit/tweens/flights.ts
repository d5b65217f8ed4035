import type { Node } from '#engine/nodes/Node';
import { type Ease, easings } from '#engine/runs/easings';
import { type BendPoint, type BentFlight, bentFlight, placeOf, swell, vanish } from '#engine/runs/motions';
import { par, to, wait } from '#engine/runs/steps';
import { Tween } from '#engine/runs/Tween';

export interface MoveOptions {
  readonly delay?: number;
  readonly duration?: number;
  readonly easing?: Ease;
  /** The node grows by this factor on its way, and ends with the size of the goal. Null: it keeps its size. */
  readonly scaleMiddle?: number | null;
  /** Whether it fades out on the way. */
  readonly fadeOut?: boolean;
}

/** Flies straight to the present position of the goal. */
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
  /** Two bends; those after them do not count. */
  readonly points?: readonly BendPoint[];
}

/**
 * Flies on a curve to the present position of the goal. It grows on the way, and has faded out at the end.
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
