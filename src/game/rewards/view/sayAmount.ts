import type { RewardEntry } from '#board/tasks/Task';
import { seenIn } from '#engine/drawing/stage';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { inBackground } from '#framework/inBackground';
import { PrefabAnimationCreator } from '#game/kit/effects/PrefabAnimationCreator';
import { collectResource, showAmount } from './collectResource.prefab';

const effect = new PrefabAnimationCreator({
  prefab: collectResource,
  animationKey: 'highlight',
  effectNodeGroup: 'foreground',
  configure: showAmount,
  scaleFactor: 1.5,
});

const LINE = 72;

/**
 * Shows the amount of a reward in front of a window, above the node that it comes from. The amounts of several rewards
 * are placed one above the other: `line` is counted from the lowest.
 */
export function sayAmount({ type, name, amount = 1 }: RewardEntry, from: Node, line = 0): void {
  const air = scenes.find('Canvas');
  if (!air) return;
  const { x, y } = seenIn(air, from);
  const position = air.toWorld({ x, y: y + line * LINE });
  const resourceData = { type: `${type}/${name}`, amount };
  inBackground(effect.create({ parentNode: air, position, resourceData }).run());
}
