import type { AdAvailability } from '#framework/offers/OfferState';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import type { Translated } from '#game/kit/pieces/texts';
import { amountOf } from '#game/player/amountOf';
import { FULL_ENERGY } from '#game/player/energy';
import { secondsOfToday } from '../offers/secondsOfToday';

export interface Reason {
  readonly words: Translated;
  /** Counts the seconds until the player can get the energy. */
  readonly timer?: { readonly getTime: () => number };
}

/** Returns the reason why no advertisement brings energy now. */
export function whyNotFree(items: UserItemManager, adService: AdAvailability): Reason {
  if (amountOf(items, 'energy') >= FULL_ENERGY)
    return { words: { key: 'free_below', params: { amount: FULL_ENERGY } } };
  if (!adService.hasAd()) return { words: { key: 'nothing_to_watch' } };
  // The only reason that is left is the number of advertisements for this day.
  return { words: { key: 'free_again_in' }, timer: { getTime: secondsOfToday } };
}
