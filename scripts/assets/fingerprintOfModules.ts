import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { isBuiltin } from 'node:module';
import path from 'node:path';

/** Types leave nothing in what is made. */
const TYPES = /^(?:import|export) type .*?;/gms;
/** What a module imports, and the files that it reads from a place of their own. */
const SOURCES = /\b(?:from|import|resolve\(|URL\()\s*['"`]([^'"`$]+)/g;

function find(source: string, from: string): string {
  // With a package, its version counts.
  if (!source.startsWith('.')) return `node_modules/${/^(?:@[^/]+\/)?[^/]+/.exec(source)![0]}/package.json`;
  const file = path.posix.join(path.posix.dirname(from), source);
  return [`${file}.ts`, `${file}/index.ts`].find((module) => existsSync(module)) ?? file;
}

/** One short text for the contents of these modules and of all that they import, but not of what they load later. */
export function fingerprintOfModules(...modules: readonly string[]): string {
  const texts = new Map<string, string>();
  const visit = (file: string): void => {
    if (texts.has(file)) return;
    const text = readFileSync(file, 'utf8');
    texts.set(file, text);
    if (!file.endsWith('.ts')) return;
    for (const [, source = ''] of text.replace(TYPES, '').matchAll(SOURCES))
      if (!isBuiltin(source)) visit(find(source, file));
  };
  modules.forEach(visit);
  const hash = createHash('sha256');
  for (const [file, text] of [...texts].sort()) hash.update(`\0${file}\0${text}`);
  return hash.digest('hex').slice(0, 10);
}
