import type { Vec2 } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

export interface Room {
  readonly target: Node;
  /** The distance that the node keeps from the edges of the target. */
  readonly margin?: number;
}

/** Keeps its node within the edges of another one. The node is not moved along an axis on which it is too large. */
export class AlignByBoxComponent extends Component {
  /**
   * An ancestor that moves. The node keeps its position in it as far as the edges allow: the tail of a speech bubble
   * follows the speaker, and the bubble stays on the screen. Without a trigger, the node itself is the one that moves.
   */
  positionTrigger: Node | null = null;
  /** The node that is kept within the edges, if it is not the component's own. */
  sizeTrigger: Node | null = null;
  /** The edges for each axis. With `null`, the axis has none. */
  x: Room | null = null;
  y: Room | null = null;
  #home: Vec2 = { x: 0, y: 0 };

  override onLoad(): void {
    this.#home = this.node.position;
    (this.positionTrigger ?? this.node).on('position', this.#align, this);
    for (const event of ['size', 'anchor', 'scale', 'rotation']) this.#box.on(event, this.#align, this);
  }

  get #box(): Node {
    return this.sizeTrigger ?? this.node;
  }

  #align(): void {
    const { node, x, y, positionTrigger } = this;
    const { parent } = this.#box;
    if (!parent) return;
    if (positionTrigger && positionTrigger !== node) node.position = this.#home;
    const box = this.#box.worldBox();
    const shift = { x: x ? back(box, x, 'x', 'width') : 0, y: y ? back(box, y, 'y', 'height') : 0 };
    if (shift.x === 0 && shift.y === 0) return;
    const place = parent.toWorld(this.#box.position);
    this.#box.position = parent.toLocal({ x: place.x + shift.x, y: place.y + shift.y });
  }
}

/** Smaller differences are rounding errors. */
const HAIR = 0.01;

/** Returns how far a rectangle must be moved to lie within its limits. */
function back(
  box: ReturnType<Node['worldBox']>,
  { target, margin = 20 }: Room,
  side: 'x' | 'y',
  length: 'width' | 'height',
): number {
  const { width, height, anchorX, anchorY } = target;
  const low = target.toWorld({ x: -anchorX * width, y: -anchorY * height })[side] + margin;
  const high = target.toWorld({ x: (1 - anchorX) * width, y: (1 - anchorY) * height })[side] - margin;
  if (high - low <= box[length]) return 0;
  const shift = Math.max(0, low - box[side]) + Math.min(0, high - box[side] - box[length]);
  return Math.abs(shift) > HAIR ? shift : 0;
}
