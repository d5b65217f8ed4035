// Each item of a player is identified by a spec and a name.

export const UserItemSpec = {
  Resources: 'resources',
  /** Board items. The name is the type of the item. */
  Entities: 'entities',
  Meta: 'meta',
  Inventory: 'inventory',
  /** Counters for offers. */
  Offers: 'offers',
  /** The number of advertisements that the player can still watch for an item. */
  AdsLimit: 'adsLimit',
  /** Facts about the player, such as whether they have reviewed the game. */
  Tags: 'tags',
  /** The name is the type of an offer. */
  OfferReroll: 'offerReroll',
  /** Payments whose goods the player has received. The name is the number of the transaction. */
  Payments: 'payments',
} as const;
export type UserItemSpec = (typeof UserItemSpec)[keyof typeof UserItemSpec];

export const UserItemName = {
  Coin: 'coin',
  Energy: 'energy',
  Experience: 'experience',
  Level: 'level',
  Crystal: 'crystal',
  InventorySlot: 'inventorySlot',
  EnergyPack: 'energyPack',
  SpecialEnergyPack: 'specialEnergyPack',
  Payer: 'payer',
  CrystalConsumer: 'crystalConsumer',
  FreeInventorySlot: 'freeInventorySlot',
  NewbiePack: 'newbiePack',
  ProfessionalPack: 'professionalPack',
  Cup: 'cup',
  Reviewer: 'reviewer',
  MoneyDashPack: 'moneyDashPack',
} as const;
export type UserItemName = (typeof UserItemName)[keyof typeof UserItemName];

/** The resources of a new player. */
export const DefaultUserItems = [
  { spec: UserItemSpec.Resources, name: UserItemName.Coin, amount: 10 },
  { spec: UserItemSpec.Resources, name: UserItemName.Energy, amount: 100 },
  { spec: UserItemSpec.Resources, name: UserItemName.Crystal, amount: 100 },
  { spec: UserItemSpec.Resources, name: UserItemName.Experience, amount: 0 },
  { spec: UserItemSpec.Resources, name: UserItemName.Level, amount: 1 },
  { spec: UserItemSpec.Resources, name: UserItemName.Cup, amount: 0 },
] as const;

declare module '#framework/user-items/UserItemNames' {
  interface UserItemNames {
    resources: 'coin' | 'crystal' | 'energy' | 'experience' | 'level' | 'cup';
    /** The type of the board item. */
    entities: string;
    meta: string;
    inventory: 'inventorySlot' | 'freeInventorySlot';
    offers: 'energyPack' | 'specialEnergyPack' | 'newbiePack' | 'professionalPack' | 'moneyDashPack';
    adsLimit: 'energy';
    tags: 'payer' | 'crystalConsumer' | 'reviewer' | 'newbiePack' | 'professionalPack';
    offerReroll: 'flashSale';
  }
}
