import { later } from './later';

/** Resolves after `ms`, on the clock that tests and simulations set. */
export const sleep = (ms: number): Promise<void> => new Promise((resolve) => void later(resolve, ms));
