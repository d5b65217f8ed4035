import { createHash, randomUUID } from 'node:crypto';
import { mkdir, readdir, readFile, rename, rm, stat, utimes, writeFile } from 'node:fs/promises';
import { homedir } from 'node:os';
import path from 'node:path';

/** The folder is shared by all copies of the project on this machine, and remains when packages are installed again. */
const FOLDER = path.join(process.env['XDG_CACHE_HOME'] || path.join(homedir(), '.cache'), 'merge-house');
const KEPT = 30 * 24 * 60 * 60 * 1000;

/**
 * Returns what the same tools have made from the same sources before, even on another branch. Otherwise it is made now.
 */
export async function remembered(
  tools: string,
  sources: unknown,
  make: () => Promise<Buffer>,
): Promise<Buffer> {
  const name = createHash('sha256').update(tools).update(JSON.stringify(sources)).digest('hex');
  const file = path.join(FOLDER, name);
  const now = new Date();
  const known = await utimes(file, now, now).then(
    () => readFile(file),
    () => null,
  );
  if (known) return known;
  const made = await make();
  await mkdir(FOLDER, { recursive: true });
  // The file appears only when it is complete, even if several builds make it at the same time.
  const unfinished = `${file}.${randomUUID()}`;
  await writeFile(unfinished, made);
  // Windows does not replace a file that is being read. That one has the same contents.
  await rename(unfinished, file).catch(() => rm(unfinished, { force: true }));
  return made;
}

/** Deletes files that no build has used for a month. */
export async function forgetOld(): Promise<void> {
  for (const name of await readdir(FOLDER).catch(() => [])) {
    const file = path.join(FOLDER, name);
    // Another build may have renamed or deleted the file meanwhile.
    const known = await stat(file).catch(() => null);
    if (known && known.mtimeMs < Date.now() - KEPT) await rm(file, { force: true });
  }
}
