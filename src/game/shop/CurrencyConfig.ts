export const CurrencyType = {
  /** Paid with resources that the player has earned. */
  Game: 'game',
  /** Paid with money through the store. */
  Real: 'real',
} as const;
export type CurrencyType = (typeof CurrencyType)[keyof typeof CurrencyType];

export const Currency = {
  USD: 'USD',
} as const;
export type Currency = (typeof Currency)[keyof typeof Currency];
