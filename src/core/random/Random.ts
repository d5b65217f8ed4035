import { random, type RandomSource, seededRandom } from '#system/random';

const ALPHABET = '0123456789qwertyuiopasdfghjklzxcvbnmQWERTYUIOPASDFGHJKLZXCVBNM';

/** Random choices. The same seed gives the same choices. */
export class Random {
  readonly #next: RandomSource;

  constructor(seed?: string | null) {
    this.#next = seed ? seededRandom(seed) : random;
  }

  /** A number in [0, 1). */
  getNumber(): number {
    return this.#next();
  }

  /** A whole number from `min` up to, but not including, `max`. */
  getInteger(min: number, max: number): number {
    return Math.floor(this.#next() * (max - min)) + min;
  }

  /** Rounded to steps of 1 / (10 × precision). With a precision of 0 it is not rounded. */
  getFloat(min: number, max: number, precision = 1): number {
    const number = this.#next() * (max - min) + min;
    if (precision <= 0) return number;
    const steps = 10 * precision;
    return Math.round(number * steps) / steps;
  }

  /** A random key by weight, or an empty string if all weights are 0. */
  getProbability<Key extends string>(weights: Readonly<Partial<Record<Key, number>>>): Key | '' {
    const entries = Object.entries(weights) as [Key, number][];
    const total = entries.reduce((sum, [, weight]) => sum + weight, 0);
    const drawn = this.#next() * total;
    let sum = 0;
    for (const [key, weight] of entries) {
      sum += weight;
      if (sum > drawn) return key;
    }
    return '';
  }

  /** Changes the list itself. */
  shuffle<T extends unknown[]>(list: T): T {
    for (let i = list.length - 1; i > 0; i--) {
      const j = this.getInteger(0, i + 1);
      [list[i], list[j]] = [list[j], list[i]];
    }
    return list;
  }

  sample<T>(collection: Iterable<T>): T | null {
    const items = [...collection];
    return items[this.getInteger(0, items.length)] ?? null;
  }

  uid(length = 8, alphabet = ALPHABET): string {
    let text = '';
    for (let i = 0; i < length; i++) text += alphabet.charAt(this.getInteger(0, alphabet.length));
    return text;
  }

  /** A UUID of version 4, made from this object's own sequence. */
  uuid(): string {
    return 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) =>
      (place === 'x' ? this.getInteger(0, 16) : this.getInteger(8, 12)).toString(16),
    );
  }
}
