import type { RewardEntry } from '#board/tasks/Task';
import { Label } from '#engine/drawing/Label';
import { Sprite } from '#engine/drawing/Sprite';
import type { Node } from '#engine/nodes/Node';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, tree } from '#engine/scenes/tree';
import { RewardItemComponent } from '#game/kit/collection/RewardItemComponent';
import { text } from '#game/kit/pieces/texts';

const SIZE = { width: 62, height: 62 };

const prefab = definePrefab('resources/reward/item', () => {
  const icon = tree('icon', SIZE, has(Sprite));
  const amount = text('', { name: 'amount', size: 24, over: 'wood', y: -26 });
  const parts = { icon: icon.need(Sprite), amountLabel: amount.need(Label) };
  return tree('item', SIZE, icon, amount, has(RewardItemComponent, parts));
});

/** Builds one piece of a reward that flies to a counter. */
export function rewardNode(reward: RewardEntry): Node {
  const node = prefab.build();
  node.need(RewardItemComponent).bind(reward);
  return node;
}
