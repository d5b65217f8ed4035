import { Spritesheet, type SpritesheetData, Texture } from 'pixi.js';
import { download, persist } from './download';
import { Shared } from './Shared';
import { SheetSource } from './SheetSource';

const sheets = new Shared<Spritesheet>();

/** The atlas that a `.json` file describes; its picture lies beside it under the same name. */
export const loadSheet = (file: string): Promise<Spritesheet> =>
  sheets.get(file, () =>
    persist(async () => {
      const [data, picture] = await Promise.all([
        download(file, (response) => response.json() as Promise<SpritesheetData>),
        download(file.replace('.json', '.webp'), (response) => response.blob()),
      ]);
      const sheet = new Spritesheet(new Texture({ source: await SheetSource.open(picture) }), data);
      await sheet.parse();
      return sheet;
    }),
  );
