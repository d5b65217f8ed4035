import type { Node } from '#engine/nodes/Node';
import type { Tag } from '#engine/runs/Run';
import type { Step } from '#engine/runs/Step';
import { Tween } from '#engine/runs/Tween';
import { Animation } from '../../animations/Animation';

/**
 * An animation of a node. It ends at once when the node is destroyed or deactivated: an inactive node does not move,
 * and the board would wait for it for ever. The motion continues when the node is active again.
 */
export abstract class NodeAnimation extends Animation {
  readonly #node: Node | null;

  constructor(node: Node | null) {
    super();
    this.#node = node;
  }

  /** Starts the motion. Returns a promise that resolves at its end, or null if there is nothing to wait for. */
  protected abstract play(node: Node): Promise<unknown> | null;

  /** Resolves `wait` and `settled`. */
  protected end(): void {
    this.finish();
  }

  override run(): Promise<void> {
    const node = this.#node;
    const playing = node?.isValid ? this.play(node) : null;
    if (!node?.activeInHierarchy || !playing) {
      this.end();
      return this.wait;
    }
    const endWithNode = () => {
      if (!node.activeInHierarchy) this.end();
    };
    node.on('active-changed', endWithNode);
    const over = () => {
      node.off('active-changed', endWithNode);
      this.end();
    };
    playing.then(over, (error: unknown) => {
      console.error(`Animation failed on node: ${node.name}`, error);
      over();
    });
    return this.wait;
  }
}

/** A step, or a function that creates it from the node when the animation starts. */
export type Motion = Step | ((node: Node) => Step | null);

/** Plays a step on a node. */
export class ActionAnimation extends NodeAnimation {
  readonly #motion: Motion;
  readonly #tag: Tag | undefined;

  constructor(node: Node | null, motion: Motion, tag?: Tag) {
    super(node);
    this.#motion = motion;
    this.#tag = tag;
  }

  protected override play(node: Node): Promise<void> | null {
    const step = typeof this.#motion === 'function' ? this.#motion(node) : this.#motion;
    return step && node.run(step, this.#tag).done;
  }
}

/** Moves an item. When the player drags or drops the item, the movement is stopped by its tag. */
export class TweenAnimation extends ActionAnimation {
  static readonly TAG: Tag = 0;
  /** A tween with its own target, which is played without a node. */
  readonly #tween: Tween | null;

  constructor(node: Node | null, motion: Motion, tag: Tag = TweenAnimation.TAG) {
    super(node, motion, tag);
    this.#tween = !node && motion instanceof Tween && motion.target ? motion : null;
  }

  override run(): Promise<void> {
    if (!this.#tween) return super.run();
    void this.#tween.start().done.then(() => this.end());
    return this.wait;
  }
}
