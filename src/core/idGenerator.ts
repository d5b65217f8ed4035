/** Returns a function that counts its calls: 1, 2, 3 … */
export function idGenerator(): () => number {
  let last = 0;
  return () => ++last;
}
