import { Random } from '#core/random/Random';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { emerge, hop } from '#engine/runs/motions';
import { by, par, set, to, wait } from '#engine/runs/steps';
import { Tween } from '#engine/runs/Tween';

const { backIn, backOut, sineOut } = easings;

export interface ScatterOptions {
  readonly delay?: number;
  readonly duration?: number;
  /** The largest distance between start and end, to each side. */
  readonly range?: Vec2;
  /** The scale halfway. */
  readonly scaleMiddle?: number;
}

/** Returns random whole numbers for both axes. */
function draw({ x, y }: Vec2): Vec2 {
  const random = new Random();
  return { x: random.getInteger(-x, x), y: random.getInteger(-y, y) };
}

const HIDDEN = set({ scale: 0, opacity: 0 });

/** Shows the node with a jump to a place nearby, where it bounces a few times. */
export class DropAnimation extends Tween {
  constructor(
    node: Node,
    { delay = 0, duration = 0.8, range = { x: 100, y: 100 }, scaleMiddle = 1 }: ScatterOptions = {},
  ) {
    super(node);
    const { x, y } = draw(range);
    const rise = Math.abs(y + Math.abs(range.y));
    const appear = emerge(duration, scaleMiddle, node.scale);
    this.add(HIDDEN, wait(delay), par(appear, by(duration, { x }, sineOut), hop(duration, rise, y)));
  }
}

/** Shows the node while it moves aside. */
export class SlideAnimation extends Tween {
  constructor(
    node: Node,
    { delay = 0, duration = 0.55, range = { x: 150, y: 150 }, scaleMiddle = 1 }: ScatterOptions = {},
  ) {
    super(node);
    const appear = emerge(duration, scaleMiddle, node.scale);
    this.add(HIDDEN, wait(delay), par(appear, by(duration, { ...draw(range) }, sineOut)));
  }
}

export interface FadeOptions {
  readonly delay?: number;
  readonly duration?: number;
  /** Whether the node also grows from nothing, or shrinks to nothing. */
  readonly scaleIn?: boolean;
}

/** Fades the node in. With `scaleIn`, its scale is 0 until the animation plays. */
export class ShowAnimation extends Tween {
  constructor(node: Node, { delay = 0, duration = 0.3, scaleIn = false }: FadeOptions = {}) {
    super(node);
    const fade = to(duration, { opacity: 255 });
    if (scaleIn) node.scale = 0;
    this.add(wait(delay), scaleIn ? par(fade, to(duration, { scale: 1 }, backOut)) : fade);
  }
}

/** Fades the node out. It stays active. */
export class HideAnimation extends Tween {
  constructor(node: Node, { delay = 0, duration = 0.3, scaleIn = false }: FadeOptions = {}) {
    super(node);
    const fade = to(duration, { opacity: 0 });
    this.add(wait(delay), scaleIn ? par(fade, to(duration, { scale: 0 }, backIn)) : fade);
  }
}
