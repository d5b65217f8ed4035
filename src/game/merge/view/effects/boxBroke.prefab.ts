import { GroupAnimation } from '#board/animations/CompositeAnimation';
import { LAYER_DEFAULT } from '#board/entities/Entity';
import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { ActionAnimation } from '#board/view/animations/NodeAnimation';
import { SpriteAtlasAnimation } from '#board/view/animations/SpriteAtlasAnimation';
import { SpriteAtlasAnimationComponent } from '#board/view/animations/SpriteAtlasAnimationComponent';
import { asset } from '#engine/assets/bundles';
import type { Node } from '#engine/nodes/Node';
import { by, jumpTo, par, seq, to, wait } from '#engine/runs/steps';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, picture, tree } from '#engine/scenes/tree';
import { icon } from '#game/kit/pieces/pictures';

const ART = 'merge/images/board';
const SPLINTERS = 9;
const SHAPES = [0, 1, 2, 3] as const;
/** Darker than the cells, so that the dust can be seen. */
const DUST = 0xdcb98c;

/** Over the items of the board, but below the new one whose merge has broken the box. */
const BETWEEN = LAYER_DEFAULT + 0.5;

/** A splinter of wood that flies out of the box and falls. */
function splinter(i: number): { node: Node; fly: ActionAnimation } {
  const angle = (i / SPLINTERS) * 2 * Math.PI + 0.4;
  const [x, y] = [Math.cos(angle), Math.sin(angle)];
  const node = picture(`${ART}/splinter-${SHAPES[i % SHAPES.length]!}`, {
    x: x * 22,
    y: y * 22,
    angle: (angle * 180) / Math.PI,
    scale: 0.8 + (i % 3) * 0.2,
  });
  const goal = { x: x * (84 + (i % 3) * 16), y: y * 62 - 46 };
  const fly = par(
    jumpTo(0.55, goal, 58 + (i % 4) * 12),
    by(0.55, { angle: i % 2 ? 300 : -260 }),
    seq(wait(0.38), to(0.17, { opacity: 0 })),
  );
  return { node, fly: new ActionAnimation(node, fly) };
}

/** A box that bursts. */
function build(): Node {
  const { frames: atlas } = asset(`${ART}/puff`, 'atlas');
  const dust = icon(`${ART}/puff/00`, 156, { color: DUST }, has(SpriteAtlasAnimationComponent));
  const splinters = Array.from({ length: SPLINTERS }, (_, i) => splinter(i));
  const broke = () =>
    new GroupAnimation([
      new SpriteAtlasAnimation(dust, { atlas, fps: 12.5, stopOnLastFrame: true }),
      ...splinters.map(({ fly }) => fly),
    ]);
  return tree(
    'boxBroke',
    { zIndex: BETWEEN },
    dust,
    ...splinters.map(({ node }) => node),
    has(AnimationControllerComponent, { items: { broke: { create: broke } } }),
  );
}

export const boxBroke = definePrefab('merge/prefabs/effects/boxBroke', build, [ART]);
