import { GroupAnimation } from '#board/animations/CompositeAnimation';
import type { Entity } from '#board/entities/Entity';
import type { AnimationGroups, GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import { ActionAnimation } from '#board/view/animations/NodeAnimation';
import { nodeOf } from '#board/view/nodeOf';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { seq, to } from '#engine/runs/steps';

/** Moves the item into the inventory's button, which grows for a moment. */
export class AddItemToInventoryAnimationBuilder implements GameActionBuilder<{ readonly entity?: Entity }> {
  constructor(private readonly inventory: Node) {}

  readonly build = (records: readonly { readonly entity?: Entity }[]): AnimationGroups =>
    records.map(({ entity }) => {
      if (!entity) return [];
      const shrink = to(0.2, { scale: 0 }, easings.backIn);
      const animation = new GroupAnimation([
        new ActionAnimation(nodeOf(entity), shrink),
        new ActionAnimation(this.inventory, seq(to(0.2, { scale: 1.1 }), to(0.2, { scale: 1 }))),
      ]);
      return [{ target: entity, animation }];
    });
}
