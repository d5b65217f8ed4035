import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { nod } from '#engine/runs/motions';
import { eased, par, seq, set, to, wait } from '#engine/runs/steps';
import { TweenAnimation } from './NodeAnimation';

const { backOut, sineInOut } = easings;

/** Shrinks a node for a moment, to show that it has received something. */
export class AcceptAnimation extends TweenAnimation {
  constructor(node: Node, { delay = 0, duration = 0.3, scale = 0.9 } = {}) {
    super(node, seq(wait(delay), nod(duration, scale)));
  }
}

export interface BounceOptions {
  /** Seconds of each of the three steps. */
  duration?: number;
  minScale?: number;
  maxScale?: number;
  /** The scale at the end. By default, that of the node at the start. */
  restScale?: number;
  tag?: number;
}

/** Shrinks a node, enlarges it and restores its scale. Does nothing if the node is already bouncing. */
export class BounceAnimation extends TweenAnimation {
  static readonly ANIMATION_TAG = 1000;

  constructor(
    node: Node,
    {
      duration = 0.125,
      minScale = 0.8,
      maxScale = 1.2,
      restScale,
      tag = BounceAnimation.ANIMATION_TAG,
    }: BounceOptions = {},
  ) {
    const bounce = (scale: number) => {
      const steps = [minScale, maxScale, 1].map((factor) => to(duration, { scale: scale * factor }));
      return eased(sineInOut, seq(...steps));
    };
    super(node, (node) => (node.countRuns(tag) > 0 ? null : bounce(restScale ?? node.scale)), tag);
  }
}

export class FadeAnimation extends TweenAnimation {
  constructor(node: Node, { delay = 0, duration = 0.2 } = {}) {
    super(node, seq(wait(delay), to(duration, { opacity: 0 })));
  }
}

/** Fades in; with `scaleIn` it grows from nothing as well. */
export class ShowAnimation extends TweenAnimation {
  constructor(node: Node, { delay = 0, duration = 0.2, scaleIn = false } = {}) {
    const grow = par(to(duration, { scale: 1 }, backOut), to(0.3 * duration, { opacity: 255 }));
    super(
      node,
      scaleIn ? seq(set({ scale: 0 }), wait(delay), grow) : seq(wait(delay), to(duration, { opacity: 255 })),
    );
  }
}
