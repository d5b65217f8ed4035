export type RandomSource = () => number;

let source: RandomSource = Math.random;

/** A random number in [0, 1). All code that needs no seed uses this function, so that tests can replace its source. */
export const random: RandomSource = () => source();

/** Replaces the source of `random`. Without an argument it is `Math.random` again. */
export function setRandom(fn: RandomSource = Math.random): void {
  source = fn;
}

/** A random source that gives the same sequence for the same seed. */
export function seededRandom(seed: string): RandomSource {
  let state = hash(seed);
  // The mulberry32 algorithm: fast, and good enough for games.
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** The FNV-1a algorithm. */
function hash(text: string): number {
  let value = 0x811c9dc5;
  for (let i = 0; i < text.length; i++) value = Math.imul(value ^ text.charCodeAt(i), 0x01000193);
  return value;
}
