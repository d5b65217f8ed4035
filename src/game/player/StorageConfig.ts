/** The keys of values that are stored on the device. */
export const StorageKey = {
  /** Stored for the whole device, because it is written before there is a player. */
  AgreedGDPR: 'agreedGDPR',
} as const;
export type StorageKey = (typeof StorageKey)[keyof typeof StorageKey];

/** The keys of values that are lost when the program ends. */
export const RuntimeStorageKey = {
  /** Whether the offer of the coin event is shown at the next return to the map. */
  ShowMoneyDashOffer: 'moneyDashStarted',
  /** Whether the map has been opened since the program started. */
  Welcome: 'welcome',
  /** How often the player had too little energy, for the special energy offer. */
  NotEnoughEnergyCounter: 'notEnoughEnergyCounter',
} as const;
export type RuntimeStorageKey = (typeof RuntimeStorageKey)[keyof typeof RuntimeStorageKey];
