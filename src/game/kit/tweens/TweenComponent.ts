import type { Vec2 } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { call, forever, seq, to, wait } from '#engine/runs/steps';
import { Tween } from '#engine/runs/Tween';
import { CountableUserItemComponent } from '#framework/ui/user-items/CountableUserItemComponent';
import { JellyJumpAnimation, ShakeAnimation } from './gestures';

/** A motion of its node, for trees. An indicator, a counter or the node itself starts it. */
export abstract class TweenComponent extends Component {
  runOnLoad = false;
  /** The values that the motion changes, as they were before it. */
  protected home: Partial<Node> = {};
  #tween: Tween | null = null;

  /** Makes the motion when it is first played. Later it starts from the same place and size. */
  protected abstract create(): Tween;

  override onLoad(): void {
    if (this.runOnLoad) void this.run();
  }

  /** Starts anew. Resolves when the motion is over, stopped or replaced; at once if it has no end. */
  async run(): Promise<void> {
    this.reset();
    this.#tween ??= this.create();
    const { done } = this.#tween.start();
    if (Number.isFinite(this.#tween.duration)) await done;
  }

  stop(): void {
    this.#tween?.stop();
  }

  /** Puts the node back to where it was. */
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

/** Waits, and jumps like jelly. */
export class JellyJumpTweenComponent extends TweenComponent {
  isLoop = false;
  duration = 0.85;
  jumpHeight = 20;
  scaleFactor: Vec2 = { x: -0.04, y: 0.06 };
  /** Seconds before each jump. */
  interval = 2;
  /** The height from which it has jumped. Between two jumps the node may be moved, by a layout for example. */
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

/** Shakes again and again. */
export class ShakeTweenComponent extends TweenComponent {
  /** Seconds before each time. */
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
 * Plays a motion whenever the counter of its node is about to show another number.
 * @waiting for a counter that bounces with each new number
 */
export class CountableUserItemTweenComponent extends Component {
  static override readonly requires = [CountableUserItemComponent];
  tween: TweenComponent | null = null;

  override onLoad(): void {
    this.node.on(CountableUserItemComponent.EVENT_VALUE_CHANGED, () => void this.tween?.run(), this);
  }
}
