import type { Rect } from '../geometry';
import { Component } from '../nodes/Component';
import type { Node } from '../nodes/Node';
import { alignedPlace, type AlignRules, stretchedSize } from './align';
import { backlog } from './Backlog';

const RESHAPED = ['size', 'anchor'];

/** Aligns its node to the edges of another. Distances to two opposite edges also set the node's size. */
export class Widget extends Component implements AlignRules {
  /** The node to align to; the parent if not given. */
  target?: Node;
  left?: number;
  right?: number;
  bottom?: number;
  top?: number;
  centerX?: number;
  centerY?: number;
  /** "once": when its node becomes active; "always": also when the size or anchor of the node or its target changes. */
  mode: 'once' | 'always' = 'once';
  #heardTarget: Node | null = null;
  #isStretching = false;
  /** Whether only the component is disabled while its node stays active. */
  #isPaused = false;

  override onEnable(): void {
    for (const event of RESHAPED) this.node.on(event, this.#follow, this);
    // Nodes are moved while their widget is disabled, for example out of the screen: they must not jump back.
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
    // A "size" listener may correct the size: that must not trigger another alignment.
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

  /** Moving a node from one active parent to another calls no hook that would align it again. */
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
