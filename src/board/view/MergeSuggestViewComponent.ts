import type { ParticleSystem } from '#engine/drawing/ParticleSystem';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/** Seconds until the light reaches its full brightness. */
const INERTIA = 0.3;
/** The speed of the turning ring, in degrees per second. */
const TURN = 80;

/** The light around an item with which the dragged one would merge. It is brighter when the dragged item is nearer. */
export class MergeSuggestViewComponent extends Component {
  ring!: Node;
  sparks!: ParticleSystem;
  distanceFactor = 3;
  #goal = 0;
  #intensity = 0;
  #emissionRate = 0;

  override onLoad(): void {
    this.#emissionRate = this.sparks.emissionRate;
  }

  /** The distance is 0 at the centre of the item, and 1 when the dragged one is out of reach. */
  async show(distance: number): Promise<void> {
    this.#goal = Math.min((1 - distance) * this.distanceFactor, 1);
    this.node.active = true;
  }

  /** Fades the light out. `update` then deactivates the node. */
  async hide(): Promise<void> {
    this.#goal = 0;
  }

  /**
   * Removes the last sparks. Otherwise they would be visible again, in the wrong place, when the light is next shown.
   */
  override onDisable(): void {
    this.sparks.reset();
  }

  override update(dt: number): void {
    const way = this.#goal - this.#intensity;
    this.#intensity += Math.sign(way) * Math.min(dt / INERTIA, Math.abs(way));
    this.node.active = this.#intensity > 0 || this.#goal > 0;
    this.node.scale = this.#intensity;
    this.node.opacity = 255 * this.#intensity;
    this.ring.angle += TURN * this.#intensity * dt;
    this.sparks.emissionRate = this.#emissionRate * this.#intensity;
  }
}
