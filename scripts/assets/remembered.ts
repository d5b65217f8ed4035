import { createHash } from 'node:crypto';
import { mkdir, readdir, readFile, rename, rm, stat, utimes, writeFile } from 'node:fs/promises';
import path from 'node:path';

const FOLDER = 'node_modules/.cache/assets';
const KEPT = 30 * 24 * 60 * 60 * 1000;

/** Takes what the same tools made from the same sources before, on whatever branch that was, or makes it. */
export async function remembered(
  tools: string,
  sources: unknown,
  make: () => Promise<Buffer>,
): Promise<Buffer> {
  const name = createHash('sha256').update(tools).update(JSON.stringify(sources)).digest('hex');
  const file = path.join(FOLDER, name);
  const known = await readFile(file).catch(() => null);
  if (known) {
    await utimes(file, new Date(), new Date());
    return known;
  }
  const made = await make();
  await mkdir(FOLDER, { recursive: true });
  // Whole or not at all, even if two builds run at once.
  await writeFile(`${file}.${process.pid}`, made);
  await rename(`${file}.${process.pid}`, file);
  return made;
}

/** Drops what no build has wanted for a month. */
export async function forgetOld(): Promise<void> {
  for (const name of await readdir(FOLDER).catch(() => [])) {
    const file = path.join(FOLDER, name);
    if ((await stat(file)).mtimeMs < Date.now() - KEPT) await rm(file);
  }
}
