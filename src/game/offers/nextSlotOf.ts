import type { MetaModules } from '#framework/meta-game/MetaModules';
import { productOf } from './createOfferFactory';
import type { Product } from './products';

/** The place in the bag that is on offer: one after the other is. */
export function nextSlotOf(offers: MetaModules['offers']): Product | null {
  const offer = offers.getOffers('inventorySlot').find(({ state }) => state === 'available');
  return offer ? productOf(offer) : null;
}
