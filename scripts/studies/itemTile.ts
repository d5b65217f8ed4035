import { readdirSync, readFileSync } from 'node:fs';
import type { SpritesheetData } from 'pixi.js';
import sharp, { type OverlayOptions } from 'sharp';

const DRAWN = 'content/build/assets/merge/drawn';
/** The folder contains only one other, whose name changes with its content. */
const BUNDLE = `${DRAWN}/${readdirSync(DRAWN)[0]}`;
/** The colours of the board's cells. */
const FLOOR = ['#fdf0d8', '#f3dfba'];
/** The size of a cell on a phone that is 390 points wide, with two pixels for each point. */
const CELL = 2 * 52;

const documents = JSON.parse(readFileSync(`${BUNDLE}/documents.json`, 'utf8')) as Record<
  string,
  SpritesheetData
>;
const { frames } = documents['images/pictures.json']!;
const atlas = await sharp(`${BUNDLE}/images/pictures.webp`)
  .ensureAlpha()
  .raw()
  .toBuffer({ resolveWithObject: true });

/** All items that have a name. */
export const itemNames = Object.keys(
  JSON.parse(readFileSync('content/i18n/entities/en.json', 'utf8')) as object,
);

/** Returns an item of the built atlas as a PNG file with this size in pixels. */
export function itemTile(name: string, size: number): Promise<Buffer> {
  const frame = frames[`images/entities/${name.replace(/-\d+$/, '')}/${name}`]?.frame;
  if (!frame) throw new Error(`No picture for ${name}`);
  return sharp(atlas.data, { raw: atlas.info })
    .extract({ left: frame.x, top: frame.y, width: frame.w, height: frame.h })
    .resize(size, size, { kernel: 'mitchell' })
    .png()
    .toBuffer();
}

/** Writes a picture with rows of items on the cells of the board. */
export async function onFloor(file: string, rows: readonly (readonly string[])[]): Promise<void> {
  const columns = Math.max(...rows.map(({ length }) => length));
  const tiles = rows.flatMap((row, y) =>
    row.map(async (name, x): Promise<OverlayOptions[]> => {
      const place = { left: x * CELL, top: y * CELL };
      const ground = { width: CELL, height: CELL, channels: 3, background: FLOOR[(x + y) % 2]! } as const;
      return [
        { input: await sharp({ create: ground }).png().toBuffer(), ...place },
        { input: await itemTile(name, CELL), ...place },
      ];
    }),
  );
  const size = { width: columns * CELL, height: rows.length * CELL };
  await sharp({ create: { ...size, channels: 3, background: '#fff' } })
    .composite((await Promise.all(tiles)).flat())
    .png()
    .toFile(file);
}
