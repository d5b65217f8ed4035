import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { amountOf } from '#game/player/amountOf';
import { contentOf, type GameOffer, productOf } from './createOfferFactory';
import { describeProduct, type Product } from './products';

/**
 * Takes the price and gives the goods without a pause, so that both are saved together. Returns false and changes
 * nothing if the player cannot pay.
 */
export function buyProduct(product: Product, items: UserItemManager): boolean {
  const { currency: name, price } = product;
  if (amountOf(items, name) < price) return false;
  if (price > 0) items.spend([items.create({ spec: 'resources', name, amount: price })], sourceOf(product));
  giveGoods(product, items);
  return true;
}

/** Gives the player the goods of a product that was paid. */
export const giveGoods = (product: Product, items: UserItemManager): void =>
  items.charge(
    [...product.payload.items, ...(product.payload.extra ?? [])].map((item) => items.create(item)),
    sourceOf(product),
  );

const sourceOf = (product: Product) => ({ source: 'purchase', product: describeProduct(product) });

export interface OfferBuyer {
  readonly items: UserItemManager;
  readonly updatableOffers: MetaModules['updatableOffers'];
}

/** Gives the player the reward for an advertisement. */
export function takeOffer(offer: GameOffer, { items, updatableOffers }: OfferBuyer): void {
  items.charge(
    (contentOf(offer)?.items ?? []).map((item) => items.create(item)),
    { sourced: 'ad_event' },
  );
  updatableOffers.decrementOfferAmount(offer);
}

/** Buys the product of an offer, and reduces the number of pieces left. */
export function buyOffer(offer: GameOffer, { items, updatableOffers }: OfferBuyer): boolean {
  const product = productOf(offer);
  if (!product || offer.state !== 'available' || !buyProduct(product, items)) return false;
  updatableOffers.decrementOfferAmount(offer);
  return true;
}
