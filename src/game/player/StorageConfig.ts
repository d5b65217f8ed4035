/** Keys of values that are stored on the device. */
export const StorageKey = {
  /** Belongs to the device: written before there is a player. */
  AgreedGDPR: 'agreedGDPR',
} as const;
export type StorageKey = (typeof StorageKey)[keyof typeof StorageKey];

/** Keys of values that are forgotten when the program ends. */
export const RuntimeStorageKey = {
  /** The offer of the coin event waits for the next return to the map. */
  ShowMoneyDashOffer: 'moneyDashStarted',
  /** The map has been entered in this run. */
  Welcome: 'welcome',
  /** Counts towards the special energy offer. */
  NotEnoughEnergyCounter: 'notEnoughEnergyCounter',
} as const;
export type RuntimeStorageKey = (typeof RuntimeStorageKey)[keyof typeof RuntimeStorageKey];
