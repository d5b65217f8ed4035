/**
 * The prices in crystals. Each further pack on the same day costs the next price of the list. After the last one, the
 * price stays the same.
 */
export const EnergyPackConfig = { prices: [10, 20, 40, 80, 100] } as const;

/** The energy for one advertisement, by the number of advertisements that the player has seen today. */
export const AdsLimitEnergyAmountConfig: readonly (readonly [seen: number, energy: number])[] = [
  [0, 15],
  [5, 10],
  [10, 7],
  [15, 4],
];
