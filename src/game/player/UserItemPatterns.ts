import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import { RestorableCountableUserItem } from '#framework/user-items/RestorableCountableUserItem';
import { UserItem, type UserItemData } from '#framework/user-items/UserItem';
import type { UserItemPatterns } from '#framework/user-items/UserItemFactory';
import type { ItemAmount } from '#framework/user-items/UserItemNames';
import { EnergyPackConfig } from './EnergyPackConfig';
import { DefaultUserItems } from './UserItemConfig';

/** The class of each user item. The first entry with a matching pattern decides. */
export const userItemPatterns: readonly UserItemPatterns[] = [
  {
    constructor: UserItem,
    patterns: [
      'tags:payer',
      'tags:crystalConsumer',
      'tags:newbiePack',
      'tags:professionalPack',
      'tags:reviewer',
      'payments',
    ],
  },
  // The modules for the board and the offers save these themselves.
  { constructor: UserItem, options: { syncable: false }, patterns: ['entities', 'offerReroll:flashSale'] },
  {
    constructor: CountableUserItem,
    patterns: [
      'resources:coin',
      'resources:crystal',
      'resources:level',
      'resources:cup',
      'meta',
      'adsLimit:energy',
      'offers:specialEnergyPack',
    ],
  },
  { constructor: CountableUserItem, options: { min: -1 }, patterns: ['offers:moneyDashPack'] },
  { constructor: CountableUserItem, options: { overflow: true }, patterns: ['resources:experience'] },
  {
    constructor: CountableUserItem,
    options: { syncable: false },
    patterns: ['inventory:inventorySlot', 'inventory:freeInventorySlot'],
  },
  { constructor: RestorableCountableUserItem, patterns: ['resources:energy'] },
  { constructor: RestorableCountableUserItem, options: { min: -1 }, patterns: ['offers:energyPack'] },
  {
    constructor: RestorableCountableUserItem,
    options: { min: 0, max: 1 },
    patterns: ['offers:newbiePack', 'offers:professionalPack'],
  },
];

const offers: readonly ItemAmount[] = [
  { spec: 'offers', name: 'energyPack', amount: EnergyPackConfig.prices.length },
  { spec: 'adsLimit', name: 'energy', amount: 0 },
  { spec: 'offers', name: 'specialEnergyPack', amount: 0 },
  { spec: 'offers', name: 'moneyDashPack', amount: 1 },
];

/** All items of a new player. */
export const startingItems: readonly UserItemData[] = [...DefaultUserItems, ...offers];
