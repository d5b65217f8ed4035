import type { Graphics } from 'pixi.js';
import { ShapeMask } from '#engine/drawing/ShapeMask';
import type { Vec2 } from '#engine/geometry';

/** Clips its node and everything below it to an outline. */
export class PolygonMaskComponent extends ShapeMask {
  #points: readonly Vec2[] = [
    { x: -50, y: -50 },
    { x: 50, y: -50 },
    { x: 50, y: 50 },
    { x: -50, y: 50 },
  ];

  /** The corners of the outline in their order. A list of fewer than four is ignored. */
  get points(): readonly Vec2[] {
    return this.#points;
  }

  set points(points: readonly Vec2[]) {
    this.#points = points;
    this.markDirty();
  }

  protected override drawShape(shape: Graphics): void {
    if (this.#points.length >= 4)
      shape
        .clear()
        .poly([...this.#points])
        .fill();
  }
}
