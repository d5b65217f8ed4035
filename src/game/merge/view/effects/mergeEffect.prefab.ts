import { GroupAnimation } from '#board/animations/CompositeAnimation';
import { LAYER_DEFAULT } from '#board/entities/Entity';
import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { ActionAnimation } from '#board/view/animations/NodeAnimation';
import { asset } from '#engine/assets/bundles';
import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import type { Node } from '#engine/nodes/Node';
import { wait } from '#engine/runs/steps';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, tree } from '#engine/scenes/tree';
import { flare, flash } from '#game/kit/effects/flash';

const LIFE = 0.55;

/** Stars that fly apart once. */
const stars = (total: number, reach: number): Node =>
  tree(
    'stars',
    {},
    has(ParticleSystem, {
      frame: asset('merge/images/board/sparkle', 'texture'),
      total,
      emissionRate: 2000,
      duration: 0.03,
      life: LIFE,
      startSize: 34,
      endSize: 12,
      startRadius: 34,
      endRadius: reach,
      posVar: { x: 8, y: 8 },
    }),
  );

/** The effect of a merge. */
function build(): Node {
  const effect = tree('mergeEffect', { zIndex: LAYER_DEFAULT + 0.5 });
  const shine = (size: number, total: number, reach: number) => () => {
    const light = flash(size, 0.5);
    effect.addChild(light);
    effect.addChild(stars(total, reach));
    return new GroupAnimation([flare(light), new ActionAnimation(effect, wait(LIFE + 0.1))]);
  };
  effect.addComponent(AnimationControllerComponent, {
    items: {
      mediumLevel: { create: shine(190, 12, 108) },
      highLevel: { create: shine(260, 22, 150) },
    },
  });
  return effect;
}

export const mergeEffect = definePrefab('merge/prefabs/effects/mergeEffect', build, [
  'merge/images/board',
  'resources/common',
]);
