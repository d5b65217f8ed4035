import { MoveToNodeAnimation } from '#board/view/animations/flights';
import type { Services } from '#core/di/Services';
import { seenIn } from '#engine/drawing/stage';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import type { ActionTable } from '#framework/actions/ActionNames';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import type { RewardAmount } from '#game/player/Reward';
import { type Appearance, drop, toCounter } from './view/FlyingRewards';
import { payFromWindow } from './view/payFromWindow';

interface Items {
  readonly items: readonly RewardAmount[];
}

/** The items fly from this node to their counters. */
interface Flight extends Items {
  readonly node: Node;
}

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    ReceiveReward: Items;
    /** These actions only show items that the player has received already. */
    ReceiveRewardAnimation: Flight;
    PurchaseReceiveRewardAnimation: Flight;
    ShopItemRewardAnimation: Flight;
    EntityLineBuyAnimation: Flight;
    GiveResourceAnimation: { rewardNode: Node; targetNode: Node; parentNode?: Node };
    /** These actions give the items to the player first. */
    OpenEntityReward: Flight;
    LongEntryReward: Flight;
    RunDailyRewardWindowAnimation: Flight;
  }
}

const rewardsOf = ({ items }: Items) => items.map(({ spec: type, name, amount }) => ({ type, name, amount }));

const show =
  (appear?: Appearance) =>
  ({ FlyingRewards, BackdropManager }: Services, told: Flight): Promise<void> =>
    payFromWindow(
      rewardsOf(told),
      told.node,
      { flyingRewards: FlyingRewards, backdropManager: BackdropManager },
      appear,
    );

/**
 * Actions for rewards in scenarios and in the menu for testers. Windows give rewards themselves, at the same time as
 * they take the price.
 */
export const RewardActionConfig = {
  ReceiveReward: ({ RewardsHandler }, told) => RewardsHandler.take(rewardsOf(told)),
  ReceiveRewardAnimation: show(),
  PurchaseReceiveRewardAnimation: show(drop),
  ShopItemRewardAnimation: show(drop),
  EntityLineBuyAnimation: show(),
  async GiveResourceAnimation(
    _,
    { rewardNode, targetNode, parentNode: air = scenes.current.child('Canvas') },
  ) {
    if (!rewardNode.isValid) return;
    const position = seenIn(air, rewardNode);
    air.addChild(rewardNode);
    rewardNode.position = position;
    await new MoveToNodeAnimation(rewardNode, targetNode, toCounter).run();
    rewardNode.destroy();
  },
  OpenEntityReward: sequence(proxy('ReceiveReward'), proxy('ReceiveRewardAnimation')),
  LongEntryReward: sequence(proxy('ReceiveReward'), proxy('PurchaseReceiveRewardAnimation')),
  RunDailyRewardWindowAnimation: proxy('OpenEntityReward'),
} satisfies Partial<ActionTable>;
