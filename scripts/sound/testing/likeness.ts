import { spectrum } from '../spectrum';
import { SAMPLE_RATE } from '../voices';

const [MOMENTS, STEP, SIZE] = [14, 0.035, 2048];
/** Eighths of an octave, from 200 hertz up. */
const BANDS = Array.from({ length: 40 }, (_, i) => 200 * 2 ** (i / 8));
/** What is so much softer than the loudest part is not heard beside it: 30 decibels. */
const RANGE = 3;

/** What one remembers of a short sound: how loud each band is in each of its first moments, from 0 to 1. */
export function printOf(samples: Float32Array): number[] {
  const levels = Array.from({ length: MOMENTS }, (_, moment) => {
    const power = spectrum(samples, Math.round(moment * STEP * SAMPLE_RATE), SIZE);
    return BANDS.map((hertz) => {
      const [low, high] = [hertz, hertz * 2 ** (1 / 8)].map((edge) => (edge * SIZE) / SAMPLE_RATE);
      return power.subarray(Math.floor(low!), Math.floor(high!) + 1).reduce((sum, part) => sum + part, 0);
    });
  }).flat();
  const most = Math.max(...levels);
  return levels.map((level) => Math.max(0, 1 + Math.log10(level / most + 1e-9) / RANGE));
}

const product = (a: readonly number[], b: readonly number[]): number =>
  a.reduce((sum, level, i) => sum + level * b[i]!, 0);

/** How alike the prints of two sounds are: 1 is the same, from 0.85 on one is taken for the other. */
export const likeness = (a: readonly number[], b: readonly number[]): number =>
  product(a, b) / Math.sqrt(product(a, a) * product(b, b));
