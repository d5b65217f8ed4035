import { Random } from '#core/random/Random';

const random = new Random();

/** Returns the id of a new item. */
export const generateId = (): string => random.uid();
