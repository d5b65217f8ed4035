import { asset } from '#engine/assets/bundles';
import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { has, tree } from '#engine/scenes/tree';

/** Small things of one kind that come out of a place again and again. */
export const particles = (
  name: string,
  place: Vec2,
  settings: Partial<Omit<ParticleSystem, 'frame' | 'node'>>,
): Node =>
  tree(name, place, has(ParticleSystem, { frame: asset(`meta/tools/${name}`, 'texture'), ...settings }));
