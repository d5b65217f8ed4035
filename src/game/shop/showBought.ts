import type { Node } from '#engine/nodes/Node';
import { drop } from '#game/rewards/view/FlyingRewards';
import { payFromWindow, type WindowRewards } from '#game/rewards/view/payFromWindow';
import { type GameOffer, productOf } from './offers/createOfferFactory';
import { costsMoney } from './offers/products';
import { visibleContentOf } from './offers/visibleContentOf';

/** Lets what has been bought fly to where it is kept, out of its cards if each thing has one, or all out of one node. */
export function showBought(
  offer: GameOffer,
  from: Node,
  rewards: WindowRewards,
  cards: readonly Node[] = [],
): Promise<void> {
  const product = productOf(offer);
  // Money has taken a while, and the counters have long followed.
  const isCounted = product !== null && costsMoney(product);
  const bought = visibleContentOf(offer).map((item, i) => ({ ...item, source: cards[i] }));
  return payFromWindow(bought, from, rewards, drop, isCounted);
}
