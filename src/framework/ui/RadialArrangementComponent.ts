import { Component } from '#engine/nodes/Component';

/**
 * Spreads the active children of its node over a circle, the last one first; a single one stands in the middle.
 * @waiting for things in a circle
 */
export class RadialArrangementComponent extends Component {
  radius = 0;
  /** In degrees, like the angles of nodes: 0 is to the right, and they grow to the left. */
  startAngle = 0;

  override onLoad(): void {
    this.arrange();
    this.node.on('child-added', this.arrange, this);
    this.node.on('child-removed', this.arrange, this);
  }

  arrange(): void {
    const nodes = this.node.children.filter(({ active }) => active).reverse();
    const [only] = nodes;
    if (nodes.length === 1 && only) only.position = { x: 0, y: 0 };
    else
      nodes.forEach((node, index) => {
        const angle = ((this.startAngle + (360 * index) / nodes.length) * Math.PI) / 180;
        node.position = { x: this.radius * Math.cos(angle), y: this.radius * Math.sin(angle) };
      });
  }
}
