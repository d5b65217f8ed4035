import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { nod } from '#engine/runs/motions';
import { by, par, repeat, seq, to, wait } from '#engine/runs/steps';
import { Tween } from '#engine/runs/Tween';

const { quadIn, quadOut, sineIn, sineInOut, sineOut } = easings;

/** Shrinks the node for a moment. It is used for the goal of a flight. */
export class AcceptAnimation extends Tween {
  constructor(node: Node, { delay = 0, duration = 0.3, scale = 0.8 } = {}) {
    super(node);
    this.add(wait(delay), nod(duration, scale));
  }
}

/** Lets the size of the node swing around its value. */
export class BounceAnimation extends Tween {
  constructor(node: Node, { delay = 0, duration = 0.55, scaleFactor = 0.1, bounceCount = 1 } = {}) {
    super(node);
    const { scale } = node;
    const beat = duration / (2 * bounceCount + 2);
    const shrink = to(beat, { scale: scale - 0.5 * scaleFactor }, sineOut);
    const grow = to(beat, { scale: scale + 0.5 * scaleFactor }, sineIn);
    this.add(
      wait(delay),
      to(beat, { scale: scale + scaleFactor }, sineOut),
      repeat(bounceCount, seq(shrink, grow)),
      to(beat, { scale }, sineIn),
    );
  }
}

export interface JellyJumpOptions {
  readonly delay?: number;
  readonly duration?: number;
  readonly jumpHeight?: number;
  /** How much the node is stretched in the air, and squeezed on the ground, as a share of its size. */
  readonly scaleFactor?: Vec2;
  /** Whether the node grows from nothing. Its scale is then 0 until the animation plays. */
  readonly scaleIn?: boolean;
}

/** Lets the node crouch, jump, land softly and bounce once more. */
export class JellyJumpAnimation extends Tween {
  constructor(
    node: Node,
    {
      delay = 0,
      duration = 0.85,
      jumpHeight = 20,
      scaleFactor = { x: -0.04, y: 0.06 },
      scaleIn = false,
    }: JellyJumpOptions = {},
  ) {
    super(node);
    const { scaleX, scaleY } = node;
    const stretched = (part: number) => ({
      scale: { x: scaleX * (1 + part * scaleFactor.x), y: scaleY * (1 + part * scaleFactor.y) },
    });
    const [whole, squashed, long] = [stretched(0), stretched(-1), stretched(1)];
    if (scaleIn) node.scale = 0;
    this.add(
      wait(delay),
      to(0.176 * duration, squashed, sineInOut),
      par(to(0.2 * duration, long, sineOut), by(0.275 * duration, { y: jumpHeight }, quadOut)),
      par(to(0.235 * duration, squashed, sineIn), by(0.235 * duration, { y: -jumpHeight }, quadIn)),
      par(to(0.1 * duration, whole, sineOut), by(0.175 * duration, { y: 0.2 * jumpHeight }, sineOut)),
      by(0.13 * duration, { y: -0.2 * jumpHeight }, sineIn),
    );
  }
}

export interface ShakeOptions {
  readonly delay?: number;
  readonly duration?: number;
  readonly scale?: number;
  /** The largest tilt to each side, in degrees. */
  readonly angle?: number;
}

/**
 * Enlarges the node, tilts it from side to side, and returns it to its size. Without a node, the animation can be a
 * part of another tween.
 */
export class ShakeAnimation extends Tween {
  constructor(node?: Node, { delay = 0, duration = 1.2, scale = 1.2, angle = 10 }: ShakeOptions = {}) {
    super(node);
    const beat = 0.13 * duration;
    const grow = seq(
      to(0.15 * duration, { scale }, sineOut),
      wait(0.65 * duration),
      to(0.2 * duration, { scale: 1 }, sineInOut),
    );
    const tilt = seq(
      wait(0.15 * duration),
      to(beat, { angle }, sineIn),
      to(beat, { angle: -angle }, sineInOut),
      to(beat, { angle }, sineInOut),
      to(beat, { angle: 0 }, sineOut),
    );
    this.add(wait(delay), par(grow, tilt));
  }
}
