import { createHash, randomUUID } from 'node:crypto';
import { mkdir, readdir, readFile, rename, rm, stat, utimes, writeFile } from 'node:fs/promises';
import { homedir } from 'node:os';
import path from 'node:path';

/** For all copies of this folder on the machine, and for those whose packages are installed anew. */
const FOLDER = path.join(process.env['XDG_CACHE_HOME'] || path.join(homedir(), '.cache'), 'merge-house');
const KEPT = 30 * 24 * 60 * 60 * 1000;

/** Takes what the same tools made from the same sources before, on whatever branch that was, or makes it. */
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
  // Whole or not at all, even if several builds make the same at once.
  const unfinished = `${file}.${randomUUID()}`;
  await writeFile(unfinished, made);
  await rename(unfinished, file);
  return made;
}

/** Drops what no build has wanted for a month. */
export async function forgetOld(): Promise<void> {
  for (const name of await readdir(FOLDER).catch(() => [])) {
    const file = path.join(FOLDER, name);
    // Another build may have finished or dropped it meanwhile.
    const known = await stat(file).catch(() => null);
    if (known && known.mtimeMs < Date.now() - KEPT) await rm(file, { force: true });
  }
}
