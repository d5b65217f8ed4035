import { existsSync, readFileSync } from 'node:fs';

const content = new URL('../../../../content/', import.meta.url);

/** Reads a data file as the bundles have it; null when there is none. */
export function readContent<Value>(path: string): Value | null {
  const file = new URL(`${path}.json`, content);
  return existsSync(file) ? (JSON.parse(readFileSync(file, 'utf8')) as Value) : null;
}
