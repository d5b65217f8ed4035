import type { Rect } from '../geometry';
import { Component } from '../nodes/Component';
import type { Node } from '../nodes/Node';
import { alignedPlace, type AlignRules, stretchedSize } from './align';
import { backlog } from './Backlog';

const RESHAPED = ['size', 'anchor'];

/** Keeps distances between the edges of its node and those of another; two opposite ones stretch the node. */
export class Widget extends Component implements AlignRules {
  /** The parent, unless another node is given. */
  target?: Node;
  left?: number;
  right?: number;
  bottom?: number;
  top?: number;
  centerX?: number;
  centerY?: number;
  /** When its node becomes active, or also whenever the node or its target changes its size. */
  mode: 'once' | 'always' = 'once';
  #heardTarget: Node | null = null;
  #isStretching = false;
  /** Switched off by itself, on a node that stays active. */
  #isPaused = false;

  override onEnable(): void {
    for (const event of RESHAPED) this.node.on(event, this.#follow, this);
    // A node that slides out of the screen during the pause must not jump back.
    if (this.#isPaused) this.#hear(this.#goal);
    else backlog.widgets.add(this, this.#align);
  }

  override onDisable(): void {
    for (const event of RESHAPED) this.node.off(event, this.#follow, this);
    this.#hear(null);
    this.#isPaused = this.node.activeInHierarchy;
  }

  /** Aligns the node now. */
  updateAlignment(): void {
    backlog.widgets.add(this, this.#align);
    backlog.widgets.settle(this);
  }

  get #goal(): Node | null {
    return this.target ?? this.node.parent;
  }

  readonly #align = (): void => {
    const { node } = this;
    const target = this.#goal;
    if (this.isActive) this.#hear(target);
    if (!target || !node.parent) return;
    const room = roomIn(node.parent, target);
    const { width, height } = stretchedSize(this, node, room);
    // Whoever corrects the size from within "size" has the last word.
    this.#isStretching = true;
    node.setSize(width, height);
    this.#isStretching = false;
    node.position = alignedPlace(this, node, room);
  };

  #follow(): void {
    if (this.mode === 'always' && !this.#isStretching) backlog.widgets.add(this, this.#align);
  }

  #hear(target: Node | null): void {
    const old = this.#heardTarget;
    if (target === old) return;
    this.#heardTarget = target;
    for (const event of RESHAPED) {
      old?.off(event, this.#follow, this);
      target?.on(event, this.#follow, this);
    }
    old?.off('child-removed', this.#leave, this);
    target?.on('child-removed', this.#leave, this);
  }

  /** Between two active parents a node moves without a hook. */
  #leave(child: Node): void {
    if (child === this.node) this.#follow();
  }
}

/** The rectangle of a node in the space of another. */
function roomIn(parent: Node, target: Node): Rect {
  const { width, height, anchorX, anchorY } = target;
  const start = { x: -anchorX * width, y: -anchorY * height };
  if (target === parent) return { ...start, width, height };
  const a = target.placeIn(parent, start);
  const b = target.placeIn(parent, { x: start.x + width, y: start.y + height });
  return {
    x: Math.min(a.x, b.x),
    y: Math.min(a.y, b.y),
    width: Math.abs(a.x - b.x),
    height: Math.abs(a.y - b.y),
  };
}
