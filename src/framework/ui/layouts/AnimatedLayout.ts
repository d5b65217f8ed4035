import type { Size } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { watchFields } from '#engine/nodes/watchFields';
import { easings } from '#engine/runs/easings';
import { par, seq, to, wait } from '#engine/runs/steps';

const { sineIn, sineInOut } = easings;

const axes = {
  /** Begins at the left. */
  horizontal: { at: 'x', length: 'width', anchor: 'anchorX', along: 'scaleX', across: 'scaleY', way: 1 },
  /** Begins at the top. */
  vertical: { at: 'y', length: 'height', anchor: 'anchorY', along: 'scaleY', across: 'scaleX', way: -1 },
} as const;

const MOVE = 'layout';
/** Seconds between the starts of two moves. */
const INTERVAL = 0.1;
/** Seconds in which a removed child shrinks. */
const SHRINKING = 0.2;

interface Move {
  readonly child: Node;
  readonly target: number;
  /** The scale of the child halfway. */
  readonly peak: number;
}

/**
 * Lines up the active children of its node. They overshoot their places a little, new ones slide in from the far end,
 * and removed ones shrink where they are. Lengths are in units, times in seconds.
 */
export class AnimatedLayout extends Component {
  /** Emitted with the new size of the children. */
  static readonly EVENT_LAYOUT_CHANGED = 'TaskCollectionViewComponent.EVENT_LAYOUT_CHANGED';
  /** Emitted with a child that was removed, after it has shrunk to nothing. */
  static readonly EVENT_CHILD_GONE = 'AnimatedLayout.EVENT_CHILD_GONE';

  declare type: 'none' | keyof typeof axes;
  declare paddingStart: number;
  declare paddingEnd: number;
  declare spacing: number;
  /** The last child comes first. */
  reverseItems = false;
  /** Begins at the right, or at the bottom. */
  reverseSide = false;
  affectedByScale = true;
  animated = false;
  /** Seconds of one move. */
  duration = 0;
  deltaMovingScale = 0.03;
  deltaJelly = 0.03;
  /** How far a child moves back before it starts, and beyond its place before it stops. */
  moveBackPx = 15;

  #resizeMode: 'none' | 'container' = 'none';
  readonly #new = new Set<Node>();

  static {
    watchFields(AnimatedLayout, { type: 'none', paddingStart: 0, paddingEnd: 0, spacing: 0 }, (layout) => {
      if (layout.isActive) layout.updateLayout();
    });
  }

  /** "container": the node is as long as its children need. Can be set once the layout has a type. */
  get resizeMode(): 'none' | 'container' {
    return this.#resizeMode;
  }

  set resizeMode(mode: 'none' | 'container') {
    if (this.type === 'none') return;
    this.#resizeMode = mode;
    if (this.isActive) this.updateLayout();
  }

  /** The size that the children need. */
  get childrenSize(): Size {
    const { width, height } = this.node;
    if (this.type === 'horizontal') return { width: this.#contentLength, height };
    if (this.type === 'vertical') return { width, height: this.#contentLength };
    return { width, height };
  }

  override onEnable(): void {
    const { node } = this;
    for (const type of ['size', 'anchor', 'children-reordered']) node.on(type, this.updateLayout, this);
    node.on('child-added', this.#onAdded, this);
    node.on('child-removed', this.#onRemoved, this);
    for (const child of node.children) this.#follow(child);
    this.updateLayout();
  }

  override onDisable(): void {
    const { node } = this;
    for (const type of ['size', 'anchor', 'children-reordered']) node.off(type, this.updateLayout, this);
    node.off('child-added', this.#onAdded, this);
    node.off('child-removed', this.#onRemoved, this);
    for (const child of node.children) this.#forget(child);
  }

  updateLayout(): void {
    if (this.node.children.length === 0) return;
    if (this.type !== 'none') this.#arrange(axes[this.type]);
    this.node.emit(AnimatedLayout.EVENT_LAYOUT_CHANGED, this.childrenSize);
  }

  get #contentLength(): number {
    const shown = this.node.children.filter((child) => child.activeInHierarchy);
    const lengths = shown.reduce((sum, child) => sum + this.#lengthOf(child), 0);
    return lengths + (shown.length - 1) * this.spacing + this.paddingStart + this.paddingEnd;
  }

  #lengthOf(child: Node): number {
    if (this.type === 'none') return 0;
    const { length, along } = axes[this.type];
    // The scale of a moving child is animated, so it is ignored.
    const scale = this.affectedByScale && child.countRuns(MOVE) === 0 ? Math.abs(child[along]) : 1;
    return child[length] * scale;
  }

  #arrange(axis: (typeof axes)[keyof typeof axes]): void {
    const { node, spacing, reverseItems } = this;
    const { at, length, anchor, way } = axis;
    const whole = this.resizeMode === 'container' ? this.#contentLength : node[length];
    const direction = this.reverseSide ? -way : way;
    const start = direction > 0 ? -node[anchor] * whole : (1 - node[anchor]) * whole;
    let cursor = start + direction * this.paddingStart;
    let entry = start + direction * whole;
    const forward: Move[] = [];
    const backward: Move[] = [];
    const coming: Move[] = [];
    for (const child of reverseItems ? node.children.toReversed() : node.children) {
      const size = this.#lengthOf(child);
      const wasMoving = child.countRuns(MOVE) > 0;
      child.stopRuns(MOVE);
      if (wasMoving && !this.animated) child.scale = 1;
      if (!child.activeInHierarchy) continue;
      const before = size * (direction > 0 ? child[anchor] : 1 - child[anchor]);
      const after = size - before;
      const target = cursor + direction * before;
      if (this.#new.delete(child)) {
        entry += direction * after;
        child[at] = entry;
        coming.push({ child, target, peak: 1 + this.deltaMovingScale });
      } else if (child[at] === target) {
        if (wasMoving) child.scale = 1;
      } else if ((target - child[at]) * way > 0 !== reverseItems) forward.push({ child, target, peak: 1 });
      else backward.unshift({ child, target, peak: 1 - this.deltaMovingScale });
      cursor = target + direction * (after + spacing);
    }
    for (const moves of [forward, backward, coming])
      moves.forEach((move, i) => this.#move(axis, move, i * INTERVAL));
    node[length] = whole;
  }

  #move({ at, along, across }: (typeof axes)[keyof typeof axes], move: Move, delay: number): void {
    const { child, target, peak } = move;
    const { duration, deltaJelly: jelly } = this;
    if (!this.animated || !duration) {
      child[at] = target;
      return;
    }
    const back = this.moveBackPx * Math.sign(target - child[at]);
    const size = (seconds: number, first: number, second: number) =>
      to(seconds * duration, { [along]: first, [across]: second }, sineInOut);
    const way = seq(
      to(0.2 * duration, { [at]: child[at] - back }, sineInOut),
      to(0.6 * duration, { [at]: target + back }, sineInOut),
      to(0.2 * duration, { [at]: target }, sineInOut),
    );
    const wobble = seq(
      size(0.15, 1 - jelly, 1),
      size(0.2, peak + jelly, peak - jelly),
      wait(0.3 * duration),
      size(0.2, peak - jelly, peak),
      size(0.15, 1, 1),
    );
    child.run(seq(wait(delay), par(way, wobble)), MOVE);
  }

  #follow(child: Node): void {
    this.#new.add(child);
    child.on('size', this.updateLayout, this);
    child.on('active-changed', this.updateLayout, this);
  }

  #forget(child: Node): void {
    this.#new.delete(child);
    child.off('size', this.updateLayout, this);
    child.off('active-changed', this.updateLayout, this);
  }

  #onAdded(child: Node): void {
    this.#follow(child);
    this.updateLayout();
  }

  #onRemoved(child: Node): void {
    this.#forget(child);
    this.#dismiss(child);
    this.updateLayout();
  }

  /** Lets a removed child shrink, drawn above the others. */
  #dismiss(child: Node): void {
    const { parent } = this.node;
    if (!parent || !child.activeInHierarchy || !this.node.activeInHierarchy) return;
    child.moveTo(parent);
    // The child may have been added to another node meanwhile.
    if (child.parent !== parent) return;
    child.stopRuns(MOVE);
    void child.run(to(SHRINKING, { scale: 0 }, sineIn)).done.then(() => {
      // Other code may have moved the child to another node.
      if (child.parent !== parent) return;
      child.detach();
      this.node.emit(AnimatedLayout.EVENT_CHILD_GONE, child);
    });
  }
}
