export type RandomSource = () => number;

let source: RandomSource = Math.random;

/** A number in [0, 1): the one source of chance that is not seeded. */
export const random: RandomSource = () => source();

/** Replaces the source behind `random`; without one, the device's own is back. */
export function setRandom(fn: RandomSource = Math.random): void {
  source = fn;
}

/** Equal texts give equal sequences. */
export function seededRandom(seed: string): RandomSource {
  let state = hash(seed);
  // mulberry32: one word of state, good enough for games and quick to run.
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** FNV-1a. */
function hash(text: string): number {
  let value = 0x811c9dc5;
  for (let i = 0; i < text.length; i++) value = Math.imul(value ^ text.charCodeAt(i), 0x01000193);
  return value;
}
