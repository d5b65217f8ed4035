import { asset } from '#engine/assets/bundles';
import type { PictureIn } from '#engine/assets/PicturePaths';
import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import type { Node } from '#engine/nodes/Node';
import { definePrefab, type Prefab } from '#engine/scenes/prefabs';
import { has, tree } from '#engine/scenes/tree';
import { VFXParticleComponent } from './VFXComponent';

interface Look extends Partial<Pick<Node, 'color'>>, Partial<Pick<VFXParticleComponent, 'backLayout'>> {
  /** A picture in the folder "common". */
  readonly picture: PictureIn<'resources/common'>;
  readonly particles: Partial<ParticleSystem>;
}

/** An effect of one picture that is drawn many times. */
function effect(name: string, { picture, particles, backLayout = false, ...fields }: Look): Prefab {
  const build = () =>
    tree(
      name,
      fields,
      has(ParticleSystem, { frame: asset(`resources/common/${picture}`, 'texture'), ...particles }),
      has(VFXParticleComponent, { backLayout }),
    );
  return definePrefab(`resources/vfx/${name}`, build, ['resources/common']);
}

const BURST = { emissionRate: 2000, duration: 0.03, removeWhenDone: true };

/** Bubbles of light that stay behind the moving node. */
export const bubbles = effect('trail_partiles_bubble', {
  picture: 'glow',
  color: 0xffe27a,
  backLayout: true,
  particles: {
    total: 40,
    emissionRate: 50,
    life: 0.5,
    posVar: { x: 8, y: 8 },
    startSize: 34,
    endSize: 6,
    endRadius: 16,
  },
});

/** Stars that fly apart. */
export const stars = effect('fireworks_custom', {
  picture: 'star',
  particles: {
    ...BURST,
    total: 12,
    life: 0.6,
    posVar: { x: 8, y: 8 },
    startSize: 38,
    endSize: 16,
    startRadius: 24,
    endRadius: 104,
  },
});

/** A ring of sparks that grows. */
export const sparks = effect('fireworks_atom', {
  picture: 'glow',
  color: 0x8fd8ff,
  particles: {
    ...BURST,
    total: 26,
    life: 0.5,
    startSize: 26,
    endSize: 14,
    startRadius: 30,
    endRadius: 84,
  },
});
