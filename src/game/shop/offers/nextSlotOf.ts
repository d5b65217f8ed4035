import type { MetaModules } from '#framework/meta-game/MetaModules';
import { productOf } from './createOfferFactory';
import type { Product } from './products';

/** Returns the next inventory slot that can be bought. */
export function nextSlotOf(offers: MetaModules['offers']): Product | null {
  const offer = offers.getOffers('inventorySlot').find(({ state }) => state === 'available');
  return offer ? productOf(offer) : null;
}
