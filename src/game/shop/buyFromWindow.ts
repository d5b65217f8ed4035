import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { inBackground } from '#framework/inBackground';
import { isDone } from '#framework/shop/purchaseActions';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { drop } from '#game/rewards/view/FlyingRewards';
import { payFromWindow, type WindowRewards } from '#game/rewards/view/payFromWindow';
import type { GameOffer } from './offers/createOfferFactory';
import { visibleContentOf } from './offers/visibleContentOf';

export interface SellingWindow extends WindowRewards {
  readonly items: UserItemManager;
}

export interface Bought {
  /** Resolves when the goods have flown to where they are kept. */
  readonly arrival: Promise<void>;
}

/**
 * Has the player buy an offer. Then the goods fly out of their cards if each has one, or all out of one node. Resolves with
 * `null` if nothing was bought.
 */
export async function buyFromWindow(
  offer: GameOffer,
  from: Node,
  buy: () => Promise<unknown>,
  { items, ...rewards }: SellingWindow,
  cards: readonly Node[] = [],
): Promise<Bought | null> {
  const goods = visibleContentOf(offer);
  let isGiven = false;
  // The store keeps the screen for a while after that, and the counters would run ahead.
  const hold = () => {
    isGiven = true;
    for (const good of goods) rewards.flyingRewards.hold(good);
  };
  const fly = async () => {
    items.remove(UserItemManager.EVENT_CHARGE, null, offer);
    if (!isGiven) return;
    // The window may have closed while the store had the screen.
    const place = from.isValid ? from : scenes.current.child('Canvas');
    const shown = goods.map((good, i) => ({ ...good, ...(cards[i]?.isValid && { source: cards[i] }) }));
    await payFromWindow(shown, place, rewards, drop, true);
  };
  items.once(UserItemManager.EVENT_CHARGE, hold, offer);
  const purchase = isDone(buy());
  // Whatever fails after that, the player has the goods.
  const arrival = purchase.then(fly, fly);
  inBackground(arrival);
  return (await purchase) ? { arrival } : null;
}
