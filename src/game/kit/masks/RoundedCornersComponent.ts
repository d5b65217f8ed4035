import type { Material } from '#engine/drawing/Material';
import { Sprite } from '#engine/drawing/Sprite';
import { Component } from '#engine/nodes/Component';

/** Rounds the corners of its node's picture. The radius does not depend on the size of the picture. */
export class RoundedCornersComponent extends Component {
  static override readonly requires = [Sprite];

  radius = 0;
  /** The material, such as `materials.rounded`. */
  material: Material | null = null;

  override onLoad(): void {
    const sprite = this.node.need(Sprite);
    sprite.material = this.material;
    sprite.material?.set('radius', this.radius);
    const fit = () => sprite.material?.set('size', { x: this.node.width, y: this.node.height });
    this.node.on('size', fit, this);
    fit();
  }
}
