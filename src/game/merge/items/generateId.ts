import { Random } from '#core/random/Random';

const random = new Random();

/** Names a new item of the player. */
export const generateId = (): string => random.uid();
