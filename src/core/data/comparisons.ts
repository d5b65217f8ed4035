export type Comparer = '=' | '!=' | '<' | '>' | '<=' | '>=';

const ordered = (isMet: (a: number, b: number) => boolean) => (a: unknown, b: unknown) =>
  a != null && b != null && isMet(Number(a), Number(b));

/** Values that are not numbers can only be equal. */
export const comparisons: Readonly<Record<Comparer, (a: unknown, b: unknown) => boolean>> = {
  '=': (a, b) => a === b,
  '!=': (a, b) => a !== b,
  '<': ordered((a, b) => a < b),
  '>': ordered((a, b) => a > b),
  '<=': ordered((a, b) => a <= b),
  '>=': ordered((a, b) => a >= b),
};
