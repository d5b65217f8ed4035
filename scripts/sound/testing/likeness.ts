import { spectrum } from '../spectrum';
import { SAMPLE_RATE } from '../voices';

const [MOMENTS, STEP, SIZE] = [14, 0.035, 2048];
/** The frequencies of the bands, in eighths of an octave from 200 hertz up. */
const BANDS = Array.from({ length: 40 }, (_, i) => 200 * 2 ** (i / 8));
/** Parts that are 30 decibels softer than the loudest one cannot be heard beside it. */
const RANGE = 3;

/** Returns what a listener remembers of a short sound: the volume of each band in its first moments, from 0 to 1. */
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

/** Returns how similar the prints of two sounds are. With 1 they are equal, and from 0.85 on they could be confused. */
export const likeness = (a: readonly number[], b: readonly number[]): number =>
  product(a, b) / Math.sqrt(product(a, a) * product(b, b));
