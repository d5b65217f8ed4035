import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { inBackground } from '#framework/inBackground';
import { isDone } from '#framework/shop/purchaseActions';
import type { SavedUserItem } from '#framework/user-items/UserItem';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { drop } from '#game/rewards/view/FlyingRewards';
import { payFromWindow, type WindowRewards } from '#game/rewards/view/payFromWindow';
import type { ShownItem } from '#game/rewards/view/Prize';
import { type GameOffer, productOf } from './offers/createOfferFactory';
import { visibleContentOf } from './offers/visibleContentOf';

export interface SellingWindow extends WindowRewards {
  readonly items: UserItemManager;
}

/** What the player has got. The product is missing if it was not bought. */
interface Charge {
  readonly items: readonly SavedUserItem[];
  readonly product?: { readonly key: string };
}

export interface Bought {
  /** Resolves when the goods have arrived at their counters. */
  readonly arrival: Promise<void>;
}

/** Items of the board have no amount. */
const isSame = (good: ShownItem, { spec, name, amount = good.amount }: SavedUserItem): boolean =>
  spec === good.type && name === good.name && amount === good.amount;

/**
 * Buys an offer for the player. The goods then fly out of their cards, or all out of one node if there are no cards.
 * Resolves with `null` if nothing was bought.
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
  // The store covers the screen for a while after the purchase. The counters must not change before the goods arrive
  // there. Meanwhile the player can also get something else, such as energy that returns over time, or as many rubies of
  // another pack.
  const hold = ({ items: given, product }: Charge) => {
    if (isGiven || product?.key !== productOf(offer)?.key) return;
    if (!goods.every((good) => given.some((item) => isSame(good, item)))) return;
    isGiven = true;
    for (const good of goods) rewards.flyingRewards.hold(good);
  };
  const fly = async () => {
    items.remove(UserItemManager.EVENT_CHARGE, null, offer);
    if (!isGiven) return;
    // The window may have closed while the store covered the screen.
    const place = from.isValid ? from : scenes.current.child('Canvas');
    const shown = goods.map((good, i) => ({ ...good, ...(cards[i]?.isValid && { source: cards[i] }) }));
    await payFromWindow(shown, place, rewards, drop, true);
  };
  // While a store does not answer, the player can open the window again and buy the same. The goods come only once.
  items.remove(UserItemManager.EVENT_CHARGE, null, offer);
  items.on(UserItemManager.EVENT_CHARGE, hold, offer);
  const purchase = isDone(buy());
  // The goods also fly if an error occurred after the player received them.
  const arrival = purchase.then(fly, fly);
  inBackground(arrival);
  return (await purchase) ? { arrival } : null;
}
