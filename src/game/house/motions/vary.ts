import { random } from '#system/random';

/** Changes a value randomly by up to `share` of it, so that objects do not all move alike. */
export const vary = (value: number, share = 0): number =>
  value * (1 + share * random() * (random() < 0.5 ? -1 : 1));
