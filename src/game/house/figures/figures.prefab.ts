import {
  AnimationControllerComponent,
  type AnimationItem,
} from '#board/view/animations/AnimationControllerComponent';
import { SpineAnimation } from '#board/view/animations/SpineAnimation';
import { cast, type Hero, town } from '#content/people/cast';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, tree } from '#engine/scenes/tree';
import { Skeleton } from '#engine/skeleton/Skeleton';
import type { SkeletonData } from '#engine/skeleton/SkeletonData';
import { figureOf, townFigureOf } from '#game/people/figure';
import { vehicleOf } from '#game/people/vehicle';

/** A figure with animations that are repeated until another one is played. */
function figure(name: string, data: SkeletonData) {
  const node = tree(name, {}, has(Skeleton, { data, defaultAnimation: 'idle' }));
  const items = Object.keys(data.json.animations ?? {}).map((animationName): [string, AnimationItem] => [
    animationName,
    { create: () => new SpineAnimation(node, { animationName, loop: true, playOnce: true }) },
  ]);
  node.addComponent(AnimationControllerComponent, { items: Object.fromEntries(items) });
  return node;
}

const heroes = [...Object.keys(cast), 'deposit'] as Hero[];
for (const name of heroes)
  definePrefab(`meta/heroes/${name}`, () => figure(name, figureOf(name)), ['people/figures']);

/**
 * The people of the town are "npc-1" and so on. After them, each follows once more, carrying the thing that they once
 * borrowed.
 */
for (const carries of [false, true])
  for (const [i, name] of town.entries()) {
    const key = `npc-${i + 1 + (carries ? town.length : 0)}`;
    definePrefab(`meta/npc/${key}`, () => figure(key, townFigureOf(name, carries)), ['people/town']);
  }

for (const name of ['taxi', 'plane'] as const)
  definePrefab(`meta/objects/${name}`, () => figure(name, vehicleOf(name)), ['people/vehicles']);
