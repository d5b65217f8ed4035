import { type Look, pile } from '../pile';

/**
 * Lets items that look very different show their order: a small picture of the previous item is added to each of them.
 */
export const inCompany = (first: Look, ...others: readonly Look[]): Look[] =>
  [first, ...others].map((look, i, all) => {
    const friend = all[i - 1];
    return friend ? pile([look, 53, 43, 84], [friend, 20, 76, 38]) : look;
  });
