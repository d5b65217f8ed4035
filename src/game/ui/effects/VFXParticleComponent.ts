import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import { Component } from '#engine/nodes/Component';

/** The root of an effect that is added to a node in advance. It is invisible until `run`. */
export class VFXParticleComponent extends Component {
  static override readonly requires = [ParticleSystem];
  /** Whether it is drawn behind the other children of that node. */
  backLayout = false;

  override onLoad(): void {
    this.node.need(ParticleSystem).enabled = false;
  }

  /** Starts the effect, or starts it anew. */
  run(): void {
    const particles = this.node.need(ParticleSystem);
    particles.reset();
    particles.enabled = true;
  }
}
