import { Graphics } from 'pixi.js';
import type { Vec2 } from '../geometry';
import { Component } from '../nodes/Component';
import type { Drawing } from '../nodes/NodeShape';

/** Clips the picture of its node and all that stands below it to a shape. A shape not drawn yet hides all. */
export abstract class ShapeMask extends Component implements Drawing {
  readonly #shape = new Graphics();

  /** Draws the shape in the node's space; `shape` still holds what was drawn before. */
  protected abstract drawShape(shape: Graphics): void;

  /** To be called when the shape would be drawn differently now. */
  markDirty(): void {
    if (this.isValid) this.drawShape(this.#shape);
  }

  /** The shape follows the node. */
  fit(): void {
    this.markDirty();
  }

  /** Whether a point of the node's space is clipped away. */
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
