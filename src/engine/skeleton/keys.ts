import type { KeyJson } from './SkeletonData';

/** The latest key up to a time; null before the first one. */
export function keyAt<Key extends KeyJson>(keys: readonly Key[], time: number): Key | null {
  return keys[indexAt(keys, time)] ?? null;
}

/** The interpolated value at a time; `rest` before the first key. */
export function valueAt<Key extends KeyJson>(
  keys: readonly Key[],
  time: number,
  read: (key: Key) => number,
  rest: number,
): number {
  const index = indexAt(keys, time);
  const from = keys[index];
  if (!from) return rest;
  const to = keys[index + 1];
  if (!to || from.curve === 'stepped') return read(from);
  const start = from.time ?? 0;
  const share = (time - start) / ((to.time ?? 0) - start);
  return read(from) + (read(to) - read(from)) * share;
}

function indexAt(keys: readonly KeyJson[], time: number): number {
  let index = keys.length - 1;
  while (index >= 0 && (keys[index]?.time ?? 0) > time) index--;
  return index;
}
