import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import type { Node } from '#engine/nodes/Node';
import { has, tree } from '#engine/scenes/tree';
import { flare, flash } from '#game/kit/effects/flash';

/** The light behind an item that has just landed in its cell. */
export function glow(): Node {
  const light = flash(150);
  const items = { glow: { create: () => flare(light) } };
  return tree('glow', { zIndex: -1 }, light, has(AnimationControllerComponent, { items }));
}
