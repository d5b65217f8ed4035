import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { isBuiltin } from 'node:module';
import path from 'node:path';

/** Imports of types do not change what is made. */
const TYPES = /^(?:import|export) type .*?;/gms;
/** Comments do not change it, either, and can contain words that look like an import. */
const COMMENTS = /^\s*(?:\/\/[^\n]*|\/\*.*?\*\/)$/gms;
/** The modules that a module imports, and the files that it reads by a fixed path. */
const SOURCES = /\b(?:from|import|resolve\(|URL\()\s*['"`]([^'"`$]+)/g;

function find(source: string, from: string): string {
  // For a package, only its version counts.
  if (!source.startsWith('.')) return `node_modules/${/^(?:@[^/]+\/)?[^/]+/.exec(source)![0]}/package.json`;
  const file = path.posix.join(path.posix.dirname(from), source);
  return [`${file}.ts`, `${file}/index.ts`].find((module) => existsSync(module)) ?? file;
}

/**
 * Returns a short text that changes with the given modules and everything that they import. Modules that they load
 * later do not count.
 */
export function fingerprintOfModules(...modules: readonly string[]): string {
  const texts = new Map<string, string>();
  const visit = (file: string): void => {
    if (texts.has(file)) return;
    const isModule = file.endsWith('.ts');
    const source = readFileSync(file, 'utf8');
    const text = isModule ? source.replace(COMMENTS, '') : source;
    texts.set(file, text);
    if (!isModule) return;
    for (const [, imported = ''] of text.replace(TYPES, '').matchAll(SOURCES))
      if (!isBuiltin(imported)) visit(find(imported, file));
  };
  modules.forEach(visit);
  const hash = createHash('sha256');
  for (const [file, text] of [...texts].sort()) hash.update(`\0${file}\0${text}`);
  return hash.digest('hex').slice(0, 10);
}
