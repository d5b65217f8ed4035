import type { Graphics } from 'pixi.js';
import { ShapeMask } from './ShapeMask';

/** Clips the node and its descendants to the node's rectangle, or to the ellipse within it. */
export class Mask extends ShapeMask {
  #type: 'rectangle' | 'ellipse' = 'rectangle';

  get type(): 'rectangle' | 'ellipse' {
    return this.#type;
  }

  set type(type: 'rectangle' | 'ellipse') {
    this.#type = type;
    this.markDirty();
  }

  protected override drawShape(shape: Graphics): void {
    const { width, height, anchorX, anchorY } = this.node;
    const [left, bottom] = [-anchorX * width, -anchorY * height];
    shape.clear();
    if (this.#type === 'rectangle') shape.rect(left, bottom, width, height);
    else shape.ellipse(left + width / 2, bottom + height / 2, width / 2, height / 2);
    shape.fill();
  }
}
