import type { Animation } from '#board/animations/Animation';
import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import { GlowAnimationViewComponent } from '#board/view/animations/GlowAnimationViewComponent';
import type { Node } from '#engine/nodes/Node';
import { has, tree } from '#engine/scenes/tree';
import { icon } from '#game/kit/pieces/pictures';

/** A disc and rays of light. */
export function flash(size: number, duration = 0.46): Node {
  const round = icon('merge/images/board/glow', size, { color: 0xffe680 });
  const rays = icon('resources/common/rays', size * 1.5, { color: 0xffa629 });
  return tree('flash', {}, rays, round, has(GlowAnimationViewComponent, { duration, round, rays }));
}

/** Shows a flash that grows once and fades out. */
export const flare = (node: Node): Animation =>
  new FunctionAnimation(() => node.need(GlowAnimationViewComponent).run({ needRotation: true }));
