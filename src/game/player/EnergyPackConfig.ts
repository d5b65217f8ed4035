/** In crystals. Each pack that is bought on the same day costs the next price, and in the end the last. */
export const EnergyPackConfig = { prices: [10, 20, 40, 80, 100] } as const;

/** Energy for one advertisement, by how many the player has already seen today. */
export const AdsLimitEnergyAmountConfig: readonly (readonly [seen: number, energy: number])[] = [
  [0, 15],
  [5, 10],
  [10, 7],
  [15, 4],
];
