import { time } from '#system/time';

/** Milliseconds since the epoch, on the clock that tests and simulations set. */
export const now = (): number => time.now();
