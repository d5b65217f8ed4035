import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import type { BendPoint } from '#engine/runs/motions';
import { call, remove, wait } from '#engine/runs/steps';
import { Tween } from '#engine/runs/Tween';
import { DropAnimation, ShowAnimation, SlideAnimation } from './appearances';
import { MoveAnimation, MoveBezierAnimation, type MoveOptions } from './flights';
import { AcceptAnimation, ShakeAnimation } from './gestures';

/**
 * Plays several animations of one node one after another:
 *
 *     await TweenBuilder.create(coin).show().delay(0.2).move(counter).removeSelf().run();
 *
 * Each animation uses the position and size that the node has when the chain is created. If an animation depends on the
 * result of an earlier one, it must be in a chain of its own.
 */
export class TweenBuilder extends Tween {
  readonly #node: Node;

  private constructor(node: Node) {
    super(node);
    this.#node = node;
  }

  static create(node: Node): TweenBuilder {
    return new TweenBuilder(node);
  }

  delay(seconds: number): this {
    return this.add(wait(seconds));
  }

  call(fn: () => unknown): this {
    return this.add(call(fn));
  }

  drop(range?: Vec2, duration?: number): this {
    return this.add(new DropAnimation(this.#node, { range, duration }));
  }

  slide(range?: Vec2, duration?: number): this {
    return this.add(new SlideAnimation(this.#node, { range, duration }));
  }

  move(target: Node, options?: MoveOptions): this {
    return this.add(new MoveAnimation(this.#node, target, options));
  }

  moveBezier(target: Node, duration?: number, points?: readonly BendPoint[]): this {
    return this.add(new MoveBezierAnimation(this.#node, target, { duration, points }));
  }

  accept(duration?: number, scale?: number): this {
    return this.add(new AcceptAnimation(this.#node, { duration, scale }));
  }

  show(): this {
    return this.add(new ShowAnimation(this.#node, { scaleIn: true }));
  }

  /** Shakes the node to draw the player's attention. */
  catch(): this {
    return this.add(new ShakeAnimation(this.#node, { duration: 0.5, angle: 2, scale: 1.4 }));
  }

  removeSelf(): this {
    return this.add(remove());
  }

  /** Plays the chain. Resolves at its end, and also when it is stopped or run again. */
  run(): Promise<void> {
    return this.start().done;
  }
}
