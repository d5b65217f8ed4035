import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

/** Returns a short text that changes with the files below a folder that end in `ending`. */
export function fingerprint(folder: string, ending: string, known = ''): string {
  const hash = createHash('sha256').update(known);
  for (const file of readdirSync(folder, { recursive: true }).map(String).sort())
    if (file.endsWith(ending)) hash.update(`\0${file}\0`).update(readFileSync(path.join(folder, file)));
  return hash.digest('hex').slice(0, 10);
}
