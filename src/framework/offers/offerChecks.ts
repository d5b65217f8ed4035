import {
  CompareItemCountOfferState,
  type ItemCount,
  type ItemOwners,
  type ItemReset,
  LimitPerTimeOfferState,
  ResetTimeOfferState,
  type UseLimit,
} from './itemOfferStates';
import { type AdAvailability, HasAdOfferState, InverseOfferState, type OfferState } from './OfferState';

/** Functions that create a check from the other fields of its record, by the name of the check. */
export type OfferChecks = Readonly<Record<string, (options: never) => OfferState>>;

export interface OfferChecksOptions {
  readonly userManager: ItemOwners;
  readonly adService: AdAvailability;
}

/** Checks for any game. A game adds its own in the same way: `{ ...offerChecks(services), hasItem: (options: …) => … }`. */
export const offerChecks = ({ userManager, adService }: OfferChecksOptions) =>
  ({
    compareItemCount: (options: ItemCount) => new CompareItemCountOfferState({ ...options, userManager }),
    limitPerTime: (options: UseLimit) => new LimitPerTimeOfferState({ ...options, userManager }),
    resetTime: (options: ItemReset) => new ResetTimeOfferState({ ...options, userManager }),
    hasAd: () => new HasAdOfferState(adService),
    hasNoAd: () => new InverseOfferState(new HasAdOfferState(adService)),
  }) satisfies OfferChecks;
