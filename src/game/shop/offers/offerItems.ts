import type { AttributeComparison } from '#game/values/conditions/CompareUserItemNumberAttributesCondition';

// User items on which the offers depend.

export const energy = { spec: 'resources', name: 'energy' } as const;
export const level = { spec: 'resources', name: 'level' } as const;
/** The number of packs that the player can still buy today. */
export const energyPack = { spec: 'offers', name: 'energyPack' } as const;
/** The number of packs that the player has bought today. */
export const specialEnergyPack = { spec: 'offers', name: 'specialEnergyPack' } as const;
export const seenAds = { spec: 'adsLimit', name: 'energy' } as const;

// A starter offer is available for as long as the player has its item.
export const newbiePack = { spec: 'offers', name: 'newbiePack' } as const;
export const professionalPack = { spec: 'offers', name: 'professionalPack' } as const;
export const moneyDashPack = { spec: 'offers', name: 'moneyDashPack' } as const;

/** Tags of players who have paid with money, or have bought one of the packs. */
export const payerTag = { spec: 'tags', name: 'payer' } as const;
export const newbieTag = { spec: 'tags', name: 'newbiePack' } as const;
export const professionalTag = { spec: 'tags', name: 'professionalPack' } as const;

/**
 * Compares two dates: whether the player has paid after getting the newbie pack. Players who have never paid count,
 * too.
 */
export const paidAfterNewbiePack: AttributeComparison = {
  userItemInfos: [
    { ...payerTag, attribute: 'updatedAt', emptyValue: Infinity },
    { ...newbiePack, attribute: 'restoredAt', emptyValue: Infinity },
  ],
  comparer: '>',
};
