/** The time in which the player regains one energy. The text `energy_returns` tells it, too. */
export const SECONDS_PER_ENERGY = 120;

/** With this amount or more, no energy comes back, and advertisements bring none. */
export const FULL_ENERGY = 100;
