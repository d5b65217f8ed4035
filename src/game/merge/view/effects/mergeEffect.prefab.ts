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

interface Shine {
  /** The size of the light. */
  readonly size: number;
  /** How far the stars fly. */
  readonly reach: number;
  /** The number of stars. */
  readonly total: number;
  readonly seconds: number;
}

/** Stars that fly apart once. */
const stars = ({ total, reach, seconds: life }: Shine): Node =>
  tree(
    'stars',
    {},
    has(ParticleSystem, {
      frame: asset('merge/images/board/sparkle', 'texture'),
      total,
      emissionRate: 2000,
      duration: 0.03,
      life,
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
  const shine = (look: Shine) => () => {
    const light = flash(look.size, look.seconds);
    effect.addChild(light);
    effect.addChild(stars(look));
    return new GroupAnimation([flare(light), new ActionAnimation(effect, wait(look.seconds + 0.1))]);
  };
  effect.addComponent(AnimationControllerComponent, {
    items: {
      mediumLevel: { create: shine({ size: 190, reach: 108, total: 12, seconds: 0.55 }) },
      // Players merge for weeks until they see this effect, so it is large and slow.
      highLevel: { create: shine({ size: 390, reach: 225, total: 32, seconds: 1.3 }) },
    },
  });
  return effect;
}

export const mergeEffect = definePrefab('merge/prefabs/effects/mergeEffect', build, [
  'merge/images/board',
  'resources/common',
]);
