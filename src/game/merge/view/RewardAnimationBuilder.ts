import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { Price } from '#board/components/ResourceComponents';
import type { Cell } from '#board/entities/Cell';
import type { Entity } from '#board/entities/Entity';
import type { GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import { unawaited } from '#board/view/animations/motion';
import { nodeOf } from '#board/view/nodeOf';
import { toReward } from '#game/rewards/toReward';
import type { FlyingRewards } from '#game/rewards/view/FlyingRewards';

/** Lets the reward for an item fly out of the item's former cell. */
export class RewardAnimationBuilder<
  Item extends { cell: Cell; entity: Entity },
> implements GameActionBuilder<Item> {
  constructor(
    private readonly rewards: FlyingRewards,
    private readonly priceOf: (record: Item) => Price | null,
  ) {}

  build = (records: readonly Item[]) => [
    records.flatMap((record) => {
      const [price, place] = [this.priceOf(record), nodeOf(record.cell)];
      if (!price || !place) return [];
      const reward = toReward(price);
      this.rewards.hold(reward);
      return [{ animation: unawaited(new FunctionAnimation(() => this.rewards.pay([reward], place))) }];
    }),
  ];
}
