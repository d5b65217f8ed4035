import type { AttributeComparison } from '#game/values/conditions/CompareUserItemNumberAttributesCondition';

// User items on which the offers depend.

export const energy = { spec: 'resources', name: 'energy' } as const;
export const level = { spec: 'resources', name: 'level' } as const;
/** The number of packs that are left today. */
export const energyPack = { spec: 'offers', name: 'energyPack' } as const;
/** The number of packs bought today. */
export const specialEnergyPack = { spec: 'offers', name: 'specialEnergyPack' } as const;
export const seenAds = { spec: 'adsLimit', name: 'energy' } as const;

// The starter offers are available as long as the player has these items.
export const newbiePack = { spec: 'offers', name: 'newbiePack' } as const;
export const professionalPack = { spec: 'offers', name: 'professionalPack' } as const;
export const moneyDashPack = { spec: 'offers', name: 'moneyDashPack' } as const;

/** Tags of players who have paid with money, or have bought one of the packs. */
export const payerTag = { spec: 'tags', name: 'payer' } as const;
export const newbieTag = { spec: 'tags', name: 'newbiePack' } as const;
export const professionalTag = { spec: 'tags', name: 'professionalPack' } as const;

/** Whether the player has paid after getting the newbie pack; a player who has never paid counts, too. */
export const paidAfterNewbiePack: AttributeComparison = {
  userItemInfos: [
    { ...payerTag, attribute: 'updatedAt', emptyValue: Infinity },
    { ...newbiePack, attribute: 'restoredAt', emptyValue: Infinity },
  ],
  comparer: '>',
};
