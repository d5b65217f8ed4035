import type { ParticleSystem } from '#engine/drawing/ParticleSystem';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/** Seconds from nothing to the full light. */
const INERTIA = 0.3;
/** Degrees a second. */
const TURN = 80;

/** The light around an item that the dragged one would be merged with: the nearer that is, the brighter. */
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

  /** A distance of 0 is on the item, 1 is out of its reach. */
  async show(distance: number): Promise<void> {
    this.#goal = Math.min((1 - distance) * this.distanceFactor, 1);
    this.node.active = true;
  }

  /** The light goes out, and the node then switches itself off. */
  async hide(): Promise<void> {
    this.#goal = 0;
  }

  /** Sparks that are left would glow again where the item lay then. */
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
