import type { Node } from '#engine/nodes/Node';
import { type Ease, easings } from '#engine/runs/easings';
import { type BendPoint, bends, placeOf, swell, vanish } from '#engine/runs/motions';
import { bezierTo, par, to, wait } from '#engine/runs/steps';
import { Tween } from '#engine/runs/Tween';

export interface MoveOptions {
  readonly delay?: number;
  readonly duration?: number;
  readonly easing?: Ease;
  /** The node grows by this factor on its way, and ends with the size of the goal. Null: it keeps its size. */
  readonly scaleMiddle?: number | null;
  /** It is gone when it arrives. */
  readonly fadeOut?: boolean;
}

/** Flies straight to where the goal is now. */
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

export interface MoveBezierOptions {
  readonly delay?: number;
  readonly duration?: number;
  readonly scale?: number;
  /** Two bends; those after them do not count. */
  readonly points?: readonly BendPoint[];
}

/** Flies in a bow, or in the shape of an S, to where the goal is now. It swells, and is gone when it arrives. */
export class MoveBezierAnimation extends Tween {
  constructor(
    node: Node,
    goal: Node,
    {
      delay = 0,
      duration = 1.2,
      scale: factor = 2,
      points = [
        [45, 0.5],
        [45, 0.5],
      ],
    }: MoveBezierOptions = {},
  ) {
    super(node);
    const [first, second] = points;
    if (!first || !second) throw new Error('Points length must be equal to 2');
    const end = placeOf(goal, node);
    const scale = { x: goal.scaleX, y: goal.scaleY };
    const bow = bends(node.position, end, [first, second]);
    this.add(
      wait(delay),
      par(
        swell(duration, { factor, share: 0.7, scale }),
        bezierTo(duration, ...bow, end, easings.sineIn),
        vanish(duration, 0.05),
      ),
    );
  }
}
