export type Comparer = '=' | '!=' | '<' | '>' | '<=' | '>=';

/** Only equality holds between things that are no numbers. */
export const comparisons: Readonly<Record<Comparer, (a: unknown, b: unknown) => boolean>> = {
  '=': (a, b) => a === b,
  '!=': (a, b) => a !== b,
  '<': (a, b) => Number(a) < Number(b),
  '>': (a, b) => Number(a) > Number(b),
  '<=': (a, b) => Number(a) <= Number(b),
  '>=': (a, b) => Number(a) >= Number(b),
};
