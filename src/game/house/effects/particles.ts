import { asset } from '#engine/assets/bundles';
import type { PictureIn } from '#engine/assets/PicturePaths';
import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { has, tree } from '#engine/scenes/tree';

/** A particle effect of one picture. */
export const particles = (
  name: PictureIn<'meta/tools'>,
  place: Vec2,
  settings: Partial<Omit<ParticleSystem, 'frame' | 'node'>>,
): Node =>
  tree(name, place, has(ParticleSystem, { frame: asset(`meta/tools/${name}`, 'texture'), ...settings }));
