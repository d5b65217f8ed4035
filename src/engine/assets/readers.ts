import type { Texture } from 'pixi.js';
import { AudioClip } from '../audio/AudioClip';
import type { Clip } from '../clip/Clip';
import { type MaterialName, materials } from '../drawing/materials';
import type { SkeletonJson } from '../skeleton/SkeletonData';
import type { AssetKinds } from './Asset';
import { download, loadDocument, ROOT } from './download';
import { lastSegment } from './paths';
import { openSheet } from './sheets';

export interface Source {
  /** The path below the assets' root. */
  file: string;
  /** The path within the bundle. */
  path: string;
  /** The pictures below the path. */
  pictures: () => Promise<Texture[]>;
}

export type FileKind = Exclude<keyof AssetKinds, 'prefab'>;

/** Turns each kind of file into an asset. Pictures may be loaded later. */
export const readers: { [K in FileKind]: (source: Source) => Promise<AssetKinds[K]> } = {
  async texture({ file, path }) {
    const texture = (await openSheet(file)).textures[path];
    if (!texture) throw new Error(`No picture in its atlas: ${path}`);
    texture.label = lastSegment(path);
    return texture;
  },
  atlas: async ({ path, pictures }) => ({ name: lastSegment(path), frames: await pictures() }),
  async audio({ file, path }) {
    const sound = await download(ROOT + file, (response) => response.blob());
    return AudioClip.load(lastSegment(path), sound, file.slice(file.lastIndexOf('.') + 1));
  },
  json: async ({ file, path }) => ({ name: lastSegment(path), json: await loadDocument(file) }),
  clip: async ({ file }) => (await loadDocument(file)) as Clip,
  material: async ({ file }) => materials[((await loadDocument(file)) as { look: MaterialName }).look],
  async skeleton({ file, path, pictures }) {
    const [json, textures] = await Promise.all([loadDocument(file), pictures()]);
    return {
      name: lastSegment(path),
      json: json as SkeletonJson,
      pictures: Object.fromEntries(textures.map((texture) => [texture.label ?? '', texture])),
    };
  },
};
