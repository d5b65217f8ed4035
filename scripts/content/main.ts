import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { contentFiles } from './contentFiles';

// Writes what the tables of this folder say: `npx tsx scripts/content/main.ts`. Equal tables give equal files.

const CONTENT = path.join(import.meta.dirname, '../../content');

for (const [file, text] of Object.entries(contentFiles())) {
  const target = path.join(CONTENT, `${file}.json`);
  mkdirSync(path.dirname(target), { recursive: true });
  writeFileSync(target, `${text}\n`);
}
