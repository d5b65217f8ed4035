import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/** How far the row may have passed its copy before they change places. */
const LIMIT = 25;

/** Shows a copy of a row at the lower edge of the list, as long as the row itself is there or further down. */
export class OwnPlaceComponent extends Component {
  row!: Node;
  copy!: Node;

  override update(): void {
    const isInSight = this.row.placeIn(this.node).y > this.copy.y + LIMIT;
    this.row.opacity = isInSight ? 255 : 0;
    this.node.opacity = isInSight ? 0 : 255;
  }
}
