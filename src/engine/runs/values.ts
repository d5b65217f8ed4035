/** What a step can change: a number, or a record of numbers such as a point or a size. */
export type Value = number | Readonly<Record<string, number>> | { readonly x: number; readonly y: number };
export type Values = Readonly<Record<string, Value>>;

type Parts = Readonly<Record<string, number>>;

const zip = (a: Value, b: Value, fn: (a: number, b: number) => number): Value => {
  if (typeof a === 'number') return fn(a, b as number);
  return Object.fromEntries(
    Object.entries(b as Parts).map(([key, part]) => [key, fn((a as Parts)[key]!, part)]),
  );
};

/** Blends two colours channel by channel. */
const mixColor = (a: number, b: number, progress: number): number => {
  const channel = (shift: number) => {
    const [from, to] = [(a >> shift) & 255, (b >> shift) & 255];
    return Math.max(0, Math.min(255, Math.round(from + (to - from) * progress))) << shift;
  };
  return channel(16) | channel(8) | channel(0);
};

/** The value at a progress from 0 to 1 between two others. */
export type Mix = (from: Value, to: Value, progress: number) => Value;

const mixNumbers: Mix = (from, to, progress) =>
  typeof from === 'number' && typeof to === 'number'
    ? from + (to - from) * progress
    : zip(from, to, (a, b) => a + (b - a) * progress);

const mixColors: Mix = (from, to, progress) =>
  typeof from === 'number' && typeof to === 'number'
    ? mixColor(from, to, progress)
    : mixNumbers(from, to, progress);

/** How the values of a property are mixed: those of a colour channel by channel. */
export const mixOf = (key: string): Mix => (/color$/i.test(key) ? mixColors : mixNumbers);

/** `value` and that share of a difference. */
export const plus = (value: Value, difference: Value, share: number): Value =>
  typeof value === 'number' && typeof difference === 'number'
    ? value + difference * share
    : zip(value, difference, (a, b) => a + b * share);

/** Steps reach any object's properties by name, through its setters. */
export const read = (target: object, key: string): Value => (target as Record<string, Value>)[key]!;

/**
 * Sets a property by its name. Those that nearly all motions change are spelled out: the JavaScript engine then
 * remembers where their setters are, and need not look them up for every node in every frame.
 */
export function write(target: object, key: string, value: unknown): void {
  const fields = target as Record<string, unknown>;
  switch (key) {
    case 'x':
      fields.x = value;
      break;
    case 'y':
      fields.y = value;
      break;
    case 'opacity':
      fields.opacity = value;
      break;
    case 'scaleX':
      fields.scaleX = value;
      break;
    case 'scaleY':
      fields.scaleY = value;
      break;
    default:
      fields[key] = value;
  }
}

/** Properties that stand for two others on targets that have them: each part moves by itself. */
const PAIRS: Readonly<Record<string, readonly [string, string]>> = {
  position: ['x', 'y'],
  scale: ['scaleX', 'scaleY'],
};

export function split(target: object, values: Values): [string, Value][] {
  return Object.entries(values).flatMap(([key, value]): [string, Value][] => {
    const pair = PAIRS[key];
    if (!pair || !(pair[0] in target) || !(pair[1] in target)) return [[key, value]];
    const { x, y } = typeof value === 'number' ? { x: value, y: value } : (value as { x: number; y: number });
    return [
      [pair[0], x],
      [pair[1], y],
    ];
  });
}
