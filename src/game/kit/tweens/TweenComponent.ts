import type { Vec2 } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { call, forever, seq, to, wait } from '#engine/runs/steps';
import { Tween } from '#engine/runs/Tween';
import { CountableUserItemComponent } from '#framework/ui/user-items/CountableUserItemComponent';
import { JellyJumpAnimation, ShakeAnimation } from './gestures';

/** A motion of its node that can be defined in a tree. An indicator, a counter or the node itself starts it. */
export abstract class TweenComponent extends Component {
  runOnLoad = false;
  /** The values of the node before the motion, as far as the motion changes them. */
  protected home: Partial<Node> = {};
  #tween: Tween | null = null;

  /** Creates the motion at its first use. It always starts from the same position and size. */
  protected abstract create(): Tween;

  override onLoad(): void {
    if (this.runOnLoad) void this.run();
  }

  /**
   * Starts the motion from the beginning. Resolves when it has ended, or was stopped or replaced. If it has no end, the
   * promise resolves at once.
   */
  async run(): Promise<void> {
    this.reset();
    this.#tween ??= this.create();
    const { done } = this.#tween.start();
    if (Number.isFinite(this.#tween.duration)) await done;
  }

  stop(): void {
    this.#tween?.stop();
  }

  /** Sets the node back to its values before the motion. */
  reset(): void {
    Object.assign(this.node, this.home);
  }
}

/**
 * Grows once, and shrinks again.
 * @waiting for a thing that bounces when it changes
 */
export class BounceTweenComponent extends TweenComponent {
  duration = 0.3;
  scaleFactor: Vec2 = { x: 1.35, y: 1.35 };

  override onLoad(): void {
    const { scaleX, scaleY } = this.node;
    this.home = { scaleX, scaleY };
    super.onLoad();
  }

  protected override create(): Tween {
    const { scaleX, scaleY } = this.node;
    const large = { scaleX: scaleX * this.scaleFactor.x, scaleY: scaleY * this.scaleFactor.y };
    const half = this.duration / 2;
    return new Tween(this.node).add(to(half, large), to(half, { scaleX, scaleY }));
  }
}

/** Lets the node jump softly after a pause. */
export class JellyJumpTweenComponent extends TweenComponent {
  isLoop = false;
  duration = 0.85;
  jumpHeight = 20;
  scaleFactor: Vec2 = { x: -0.04, y: 0.06 };
  /** Seconds before each jump. */
  interval = 2;
  /** The height of the node at the beginning of the jump. Between two jumps, a layout may move the node. */
  #ground: number | null = null;

  override reset(): void {
    super.reset();
    if (this.#ground !== null) this.node.y = this.#ground;
    this.#ground = null;
  }

  protected override create(): Tween {
    const { node, duration, jumpHeight, scaleFactor } = this;
    const { scaleX, scaleY } = node;
    this.home = { scaleX, scaleY };
    const jump = seq(
      wait(this.interval),
      call(() => (this.#ground = node.y)),
      new JellyJumpAnimation(node, { duration, jumpHeight, scaleFactor }),
      call(() => (this.#ground = null)),
    );
    return new Tween(node).add(this.isLoop ? forever(jump) : jump);
  }
}

/** Shakes the node repeatedly. */
export class ShakeTweenComponent extends TweenComponent {
  /** Seconds before each shake. */
  interval = 3;

  override onLoad(): void {
    const { scaleX, scaleY, angle } = this.node;
    this.home = { scaleX, scaleY, angle };
    super.onLoad();
  }

  protected override create(): Tween {
    return new Tween(this.node).add(forever(new ShakeAnimation(this.node, { delay: this.interval })));
  }
}

/**
 * Plays a motion before the counter of its node shows a new number.
 * @waiting for a counter that bounces with each new number
 */
export class CountableUserItemTweenComponent extends Component {
  static override readonly requires = [CountableUserItemComponent];
  tween: TweenComponent | null = null;

  override onLoad(): void {
    this.node.on(CountableUserItemComponent.EVENT_VALUE_CHANGED, () => void this.tween?.run(), this);
  }
}
