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

export const isColor = (key: string) => /color$/i.test(key);

export function mix(key: string, from: Value, to: Value, progress: number): Value {
  if (typeof from === 'number' && typeof to === 'number')
    return isColor(key) ? mixColor(from, to, progress) : from + (to - from) * progress;
  return zip(from, to, (a, b) => a + (b - a) * progress);
}

/** `value` and that share of a difference. */
export const plus = (value: Value, difference: Value, share: number): Value =>
  typeof value === 'number' && typeof difference === 'number'
    ? value + difference * share
    : zip(value, difference, (a, b) => a + b * share);

/** Steps reach any object's properties by name, through its setters. */
export const read = (target: object, key: string): Value => (target as Record<string, Value>)[key]!;
export const write = (target: object, key: string, value: unknown): void => {
  (target as Record<string, unknown>)[key] = value;
};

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
