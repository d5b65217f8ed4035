import { existsSync, readFileSync } from 'node:fs';

const content = new URL('../../../content/', import.meta.url);

const known = new Map<string, unknown>();

/** Reads a data file of the bundles only once. Returns `null` if there is no such file. */
export function readContent<Value>(path: string): Value | null {
  if (!known.has(path)) known.set(path, read(`${path}.json`));
  return known.get(path) as Value | null;
}

function read(path: string): unknown {
  const file = new URL(path, content);
  return existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : null;
}
