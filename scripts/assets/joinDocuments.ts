import { readdir, readFile, rm, writeFile } from 'node:fs/promises';
import path from 'node:path';

const JOINED = 'documents.json';

/**
 * Joins all JSON files below a folder into one, by their paths. On a phone, a request takes longer than the text
 * itself.
 */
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

/**
 * Returns the address of a file in this folder. Files that were joined have addresses such as
 * "documents.json#tiles/hall.json".
 */
export const addressOf = (file: string, folder: string): string =>
  file.endsWith('.json') ? `${folder}/${JOINED}#${file}` : `${folder}/${file}`;
