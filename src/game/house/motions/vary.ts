import { random } from '#system/random';

/** A value by chance a little more or less, up to that share of it: things that move alike look dead. */
export const vary = (value: number, share = 0): number =>
  value * (1 + share * random() * (random() < 0.5 ? -1 : 1));
