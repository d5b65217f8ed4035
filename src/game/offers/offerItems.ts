import type { AttributeComparison } from '../conditions/CompareUserItemNumberAttributesCondition';

// What the player has decides on the offers; each is named here once.

export const energy = { spec: 'resources', name: 'energy' } as const;
export const level = { spec: 'resources', name: 'level' } as const;
/** Counts down the packs of a day. */
export const energyPack = { spec: 'offers', name: 'energyPack' } as const;
/** Counts up those of a day. */
export const specialEnergyPack = { spec: 'offers', name: 'specialEnergyPack' } as const;
export const seenAds = { spec: 'adsLimit', name: 'energy' } as const;

// These offers stand as long as the player has one of it.
export const newbiePack = { spec: 'offers', name: 'newbiePack' } as const;
export const professionalPack = { spec: 'offers', name: 'professionalPack' } as const;
export const moneyDashPack = { spec: 'offers', name: 'moneyDashPack' } as const;

/** The player has paid with money, or bought the pack. */
export const payerTag = { spec: 'tags', name: 'payer' } as const;
export const newbieTag = { spec: 'tags', name: 'newbiePack' } as const;
export const professionalTag = { spec: 'tags', name: 'professionalPack' } as const;

/** The player has not paid yet, or has since the pack came. */
export const paidAfterNewbiePack: AttributeComparison = {
  userItemInfos: [
    { ...payerTag, attribute: 'updatedAt', emptyValue: Infinity },
    { ...newbiePack, attribute: 'restoredAt', emptyValue: Infinity },
  ],
  comparer: '>',
};
