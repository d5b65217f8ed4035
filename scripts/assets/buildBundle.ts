import { copyFile, mkdir, readdir } from 'node:fs/promises';
import path from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Pictures, Resolution } from '../../content/art/Picture';
import type { Sounds } from '../../content/art/Sound';
import { addFiles, type Files } from './Files';

const USUAL_RESOLUTION = 2;

/** All files below a folder that end in `ending`, as paths from there. */
async function find(source: string, ending: string): Promise<string[]> {
  const files = await readdir(source, { recursive: true });
  return files
    .map((file) => file.split(path.sep).join('/'))
    .filter((file) => path.posix.basename(file).endsWith(ending))
    .sort();
}

const load = async (file: string): Promise<unknown> => import(pathToFileURL(file).href);

/** Each `pictures.ts` of a bundle becomes an atlas, each `sounds.ts` a folder of sounds. */
export async function buildDrawn(source: string, out: string): Promise<Files> {
  const files: Files = {};
  for (const file of await find(source, 'pictures.ts')) {
    const { buildPictures } = await import('./buildPictures');
    const made = (await load(path.join(source, file))) as { pictures: Pictures; resolution?: Resolution };
    const resolution = made.resolution ?? USUAL_RESOLUTION;
    addFiles(files, await buildPictures(made.pictures, resolution, path.posix.dirname(file), out));
  }
  for (const file of await find(source, 'sounds.ts')) {
    const { buildSounds } = await import('./buildSounds');
    const made = (await load(path.join(source, file))) as { sounds: Sounds };
    addFiles(files, await buildSounds(made.sounds, path.posix.dirname(file), out));
  }
  return files;
}

/** JSON goes in as it is: `walk.skeleton.json` is the skeleton "walk", a plain `.json` a JSON asset. */
export async function buildData(source: string, out: string): Promise<Files> {
  const files: Files = {};
  for (const file of await find(source, '.json')) {
    const [, name = '', kind = 'json'] = /^(.*?)(?:\.([a-z]+))?\.json$/.exec(file) ?? [];
    await mkdir(path.dirname(path.join(out, file)), { recursive: true });
    await copyFile(path.join(source, file), path.join(out, file));
    addFiles(files, { [name]: { [kind]: file } });
  }
  return files;
}
