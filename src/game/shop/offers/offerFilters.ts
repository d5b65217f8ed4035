import type { Offer } from '#framework/offers/Offer';

/** Chooses among the offers of a kind. */
export interface OfferFilter {
  filter<T extends Offer>(offers: readonly T[]): T[];
}

class IdOfferFilter implements OfferFilter {
  constructor(private readonly id: string) {}

  filter<T extends Offer>(offers: readonly T[]): T[] {
    return offers.filter(({ id }) => id === this.id);
  }
}

export const hasAvailableOffer = (offers: readonly Offer[], id: string): boolean =>
  new IdOfferFilter(id).filter(offers).some(({ state }) => state === 'available');

/**
 * Keeps the purchases, and one advertisement at the end: the last available one, or the first one if none is
 * available, so that the player learns about it.
 */
export class AdOfferFilter implements OfferFilter {
  filter<T extends Offer>(offers: readonly T[]): T[] {
    const isAvailable = ({ state }: T) => state === 'available';
    const ads = offers.filter(({ type }) => type === 'ad');
    const ad = ads.findLast(isAvailable) ?? ads[0];
    return [...offers.filter((offer) => offer.type !== 'ad' && isAvailable(offer)), ...(ad ? [ad] : [])];
  }
}
