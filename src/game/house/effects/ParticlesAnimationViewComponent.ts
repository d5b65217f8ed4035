import type { ParticleSystem } from '#engine/drawing/ParticleSystem';
import type { Size, Vec2 } from '#engine/geometry';
import { PrefabAnimationViewComponent } from './PrefabAnimationViewComponent';

/**
 * Spreads particles over the whole object, and can use more of them for a large one.
 * @waiting for an effect that covers a large thing as densely as a small one
 */
export class ParticlesAnimationViewComponent extends PrefabAnimationViewComponent {
  particles: ParticleSystem | null = null;
  /** The share of the object that the particles cover. */
  posVarMultiplier: Vec2 = { x: 1, y: 1 };
  multiplyCountByArea = false;
  particleMultiplierCoef = 1;

  override init({ objectSize }: { readonly objectSize: Size }): void {
    super.init({ objectSize });
    const { particles, posVarMultiplier, particleMultiplierCoef } = this;
    if (!particles) return;
    const { x, y } = particles.posVar;
    const spread = {
      x: objectSize.width * posVarMultiplier.x,
      y: objectSize.height * posVarMultiplier.y,
    };
    particles.posVar = spread;
    // Without the original area, the number of particles cannot be scaled.
    if (!this.multiplyCountByArea || x * y === 0) return;
    const factor = Math.max(1, ((spread.x * spread.y) / (x * y)) * particleMultiplierCoef);
    particles.total = Math.round(particles.total * factor);
    particles.emissionRate = Math.round(particles.emissionRate * factor);
  }
}
