import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { contentFiles } from './contentFiles';

const CONTENT = 'content';

/**
 * Writes the content of the tables in this folder to `content`. Only files that have changed are written. Folders such
 * as `tasks/days` contain nothing else, so files that no longer belong to a table are deleted.
 */
export function writeContent(): void {
  const files = new Map(
    Object.entries(contentFiles()).map(([name, document]) => [`${name}.json`, JSON.stringify(document)]),
  );
  for (const [name, text] of files) {
    const file = path.join(CONTENT, name);
    if (existsSync(file) && readFileSync(file, 'utf8') === text) continue;
    mkdirSync(path.dirname(file), { recursive: true });
    writeFileSync(file, text);
  }
  for (const folder of new Set([...files.keys()].map((name) => name.split('/', 2).join('/'))))
    for (const entry of readdirSync(path.join(CONTENT, folder), { recursive: true, withFileTypes: true })) {
      const file = path.join(entry.parentPath, entry.name);
      const name = path.relative(CONTENT, file).replaceAll(path.sep, '/');
      if (entry.isFile() && !files.has(name)) rmSync(file);
    }
}
