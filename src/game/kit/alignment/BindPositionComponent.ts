import type { Vec2 } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/** Keeps its node at the place of another node of the scene. */
export class BindPositionComponent extends Component {
  /** Without a node to follow, this one is not moved. */
  bindNode: Node | null = null;
  /** The offset is added to the position of the other node. */
  offset: Vec2 = { x: 0, y: 0 };
  #last: Vec2 | null = null;

  /**
   * Moves the node only after the other one has moved. In between, other code may change its position, for example to
   * keep it on the screen.
   */
  override update(): void {
    const { parent } = this.node;
    if (!this.bindNode?.isValid || !parent) return;
    const { x, y } = this.bindNode.placeIn(parent);
    const place = { x: x + this.offset.x, y: y + this.offset.y };
    if (place.x === this.#last?.x && place.y === this.#last.y) return;
    this.#last = place;
    this.node.position = place;
  }
}
