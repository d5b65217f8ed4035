import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { ActionAnimation } from '#board/view/animations/NodeAnimation';
import { asset } from '#engine/assets/bundles';
import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import type { Node } from '#engine/nodes/Node';
import { call, seq, wait } from '#engine/runs/steps';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, tree } from '#engine/scenes/tree';

/** Seconds for which sparks appear, and for which each of them is visible. */
const [SHOWER, LIFE] = [0.7, 0.3];

/** Builds a trail of sparks for a reward that is flying. */
function build(): Node {
  const sparks = tree('sparks', { color: 0xffe27a });
  const shower = sparks.addComponent(ParticleSystem, {
    enabled: false,
    frame: asset('resources/common/star', 'texture'),
    total: 30,
    emissionRate: 44,
    duration: SHOWER,
    life: LIFE,
    startSize: 30,
    endSize: 8,
    startRadius: 16,
    endRadius: 74,
    posVar: { x: 12, y: 12 },
  });
  const start = () => void (shower.enabled = true);
  const particles = () => new ActionAnimation(sparks, seq(call(start), wait(SHOWER + LIFE)));
  return tree(
    'dropReward',
    {},
    sparks,
    has(AnimationControllerComponent, { items: { particles: { create: particles } } }),
  );
}

export const dropReward = definePrefab('merge/prefabs/effects/dropReward', build, ['resources/common']);
