export type Comparer = '=' | '!=' | '<' | '>' | '<=' | '>=';

/** Values that are not numbers can only be equal. */
export const comparisons: Readonly<Record<Comparer, (a: unknown, b: unknown) => boolean>> = {
  '=': (a, b) => a === b,
  '!=': (a, b) => a !== b,
  '<': (a, b) => Number(a) < Number(b),
  '>': (a, b) => Number(a) > Number(b),
  '<=': (a, b) => Number(a) <= Number(b),
  '>=': (a, b) => Number(a) >= Number(b),
};
