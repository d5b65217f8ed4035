import { Spritesheet, type SpritesheetData, Texture } from 'pixi.js';
import { download, loadDocument, persist } from './download';
import { Shared } from './Shared';
import { SheetSource } from './SheetSource';

const sheets = new Shared<Spritesheet>();

/** "maps/documents.json?1a2b#tiles/hall.json" describes "maps/tiles/hall.webp?1a2b". */
function pictureOf(address: string): string {
  const [file = '', name = ''] = address.split('#');
  return file.replace('documents.json', name.replace('.json', '.webp'));
}

/** The atlas that a document describes. */
export const loadSheet = (address: string): Promise<Spritesheet> =>
  sheets.get(address, async () => {
    const [data, source] = await Promise.all([
      loadDocument(address) as Promise<SpritesheetData>,
      persist(async () =>
        SheetSource.open(await download(pictureOf(address), (response) => response.blob())),
      ),
    ]);
    const sheet = new Spritesheet(new Texture({ source }), data);
    await sheet.parse();
    return sheet;
  });
