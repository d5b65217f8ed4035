import { Graphics } from 'pixi.js';
import type { Vec2 } from '../geometry';
import { Component } from '../nodes/Component';
import type { Drawing } from '../nodes/NodeShape';

/** Clips its node and the node's descendants to a shape. Until the shape is drawn, nothing is visible. */
export abstract class ShapeMask extends Component implements Drawing {
  readonly #shape = new Graphics();

  /** Draws the shape in the node's coordinates. `shape` still contains the previous drawing. */
  protected abstract drawShape(shape: Graphics): void;

  /** Has the shape drawn again before the next frame is drawn. */
  markDirty(): void {
    if (this.isValid) this.drawShape(this.#shape);
  }

  /** The shape follows the node. */
  fit(): void {
    this.markDirty();
  }

  /** Whether a point, in the node's coordinates, is outside the shape. */
  hides(point: Vec2): boolean {
    return this.isActive && !this.#shape.containsPoint(point);
  }

  protected override onAttach(): void {
    this.node.addDrawing(this);
  }

  override onEnable(): void {
    this.node.view.addChild(this.#shape);
    this.node.view.mask = this.#shape;
    this.markDirty();
  }

  override onDisable(): void {
    this.node.view.mask = null;
    this.#shape.removeFromParent();
  }

  protected override onRelease(): void {
    this.node.removeDrawing(this);
    this.#shape.destroy();
  }
}
