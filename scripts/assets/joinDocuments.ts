import { readdir, readFile, rm, writeFile } from 'node:fs/promises';
import path from 'node:path';

const JOINED = 'documents.json';

/** Puts all JSON files below a folder into one, by their paths: on a phone, each request costs more than its text. */
export async function joinDocuments(folder: string): Promise<void> {
  const names = (await readdir(folder, { recursive: true })).filter((name) => name.endsWith('.json')).sort();
  if (names.length === 0) return;
  const documents: Record<string, unknown> = {};
  for (const name of names) {
    const file = path.join(folder, name);
    documents[name.split(path.sep).join('/')] = JSON.parse(await readFile(file, 'utf8'));
    await rm(file);
  }
  await writeFile(path.join(folder, JOINED), JSON.stringify(documents));
}

/** Where the game finds a file of this folder: "documents.json#tiles/hall.json" is one that has been joined. */
export const addressOf = (file: string, folder: string): string =>
  file.endsWith('.json') ? `${folder}/${JOINED}#${file}` : `${folder}/${file}`;
