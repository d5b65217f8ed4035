import type { Node } from '#engine/nodes/Node';
import { drop } from '#game/rewards/view/FlyingRewards';
import { payFromWindow, type WindowRewards } from '#game/rewards/view/payFromWindow';
import { type GameOffer, productOf } from './offers/createOfferFactory';
import { costsMoney } from './offers/products';
import { visibleContentOf } from './offers/visibleContentOf';

/** Lets what has been bought fly out of a node to where it is kept. */
export function showBought(offer: GameOffer, from: Node, rewards: WindowRewards): Promise<void> {
  const product = productOf(offer);
  // Money has taken a while, and the counters have long followed.
  const isCounted = product !== null && costsMoney(product);
  return payFromWindow(visibleContentOf(offer), from, rewards, drop, isCounted);
}
