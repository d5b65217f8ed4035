import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/** How far the row must be past its copy before it replaces the copy. */
const LIMIT = 25;

/** Shows a copy of a row at the lower edge of the list, while the row itself is at this edge or below it. */
export class OwnPlaceComponent extends Component {
  row!: Node;
  copy!: Node;

  override update(): void {
    const isInSight = this.row.placeIn(this.node).y > this.copy.y + LIMIT;
    this.row.opacity = isInSight ? 255 : 0;
    this.node.opacity = isInSight ? 0 : 255;
  }
}
