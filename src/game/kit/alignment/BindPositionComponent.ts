import type { Vec2 } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/** Keeps its node at the place of another node of the scene. */
export class BindPositionComponent extends Component {
  /** Without one the node stays where it is. */
  bindNode: Node | null = null;
  /** Added to the position of that node. */
  offset: Vec2 = { x: 0, y: 0 };
  #last: Vec2 | null = null;

  /** Others may move the node, for example back into sight, until the one that it follows moves on. */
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
