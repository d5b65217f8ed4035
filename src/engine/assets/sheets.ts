import { Spritesheet, type SpritesheetData, Texture } from 'pixi.js';
import type { Asset } from './Asset';
import { download, loadDocument, ROOT } from './download';
import { Shared } from './Shared';
import { SheetSource } from './SheetSource';

const sheets = new Shared<Spritesheet>();

/** "maps/1a2b/documents.json#tiles/hall.json" describes "maps/1a2b/tiles/hall.webp". */
function pictureOf(address: string): string {
  const [file = '', name = ''] = address.split('#');
  return file.replace('documents.json', name.replace('.json', '.webp'));
}

/** The atlas that a document describes. Its picture is loaded later. */
export const openSheet = (address: string): Promise<Spritesheet> =>
  sheets.get(address, async () => {
    const data = (await loadDocument(address)) as SpritesheetData;
    const { w: width = 0, h: height = 0 } = data.meta.size ?? {};
    const source = new SheetSource({ width, height }, () =>
      download(ROOT + pictureOf(address), (response) => response.blob()),
    );
    const sheet = new Spritesheet(new Texture({ source }), data);
    await sheet.parse();
    return sheet;
  });

function texturesOf(asset: Asset): readonly Texture[] {
  if (asset instanceof Texture) return [asset];
  if ('frames' in asset) return asset.frames;
  return 'pictures' in asset ? Object.values(asset.pictures) : [];
}

export const hasCome = ({ source }: Texture): boolean => !(source instanceof SheetSource) || source.hasCome;

/** Resolves when all pictures of the asset are loaded. */
export async function whenSeen(asset: Asset): Promise<void> {
  const sources = new Set(texturesOf(asset).map(({ source }) => source));
  await Promise.all([...sources].flatMap((source) => (source instanceof SheetSource ? source.load() : [])));
}
