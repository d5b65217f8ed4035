import { type Look, pile } from '../pile';

/** Things that are not alike tell their order: each has the one before it with it, small. */
export const inCompany = (first: Look, ...others: readonly Look[]): Look[] =>
  [first, ...others].map((look, i, all) => {
    const friend = all[i - 1];
    return friend ? pile([look, 53, 43, 84], [friend, 20, 76, 38]) : look;
  });
