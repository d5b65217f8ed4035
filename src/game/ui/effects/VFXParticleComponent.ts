import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import { Component } from '#engine/nodes/Component';

/** The root of an effect that is attached to a node ahead of time: nothing is seen of it until it is run. */
export class VFXParticleComponent extends Component {
  static override readonly requires = [ParticleSystem];
  /** Whether it is drawn behind what else belongs to that node. */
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
