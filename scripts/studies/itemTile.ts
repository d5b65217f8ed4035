import { readFileSync } from 'node:fs';
import type { SpritesheetData } from 'pixi.js';
import sharp from 'sharp';

const ATLAS = 'content/build/assets/merge/drawn/images';

const { frames } = JSON.parse(readFileSync(`${ATLAS}/pictures.json`, 'utf8')) as SpritesheetData;
const atlas = await sharp(`${ATLAS}/pictures.webp`).ensureAlpha().raw().toBuffer({ resolveWithObject: true });

/** All items that have a name. */
export const itemNames = Object.keys(
  JSON.parse(readFileSync('content/i18n/entities/en.json', 'utf8')) as object,
);

/** An item of the built atlas, as PNG of so many pixels. */
export function itemTile(name: string, size: number): Promise<Buffer> {
  const frame = frames[`images/entities/${name.replace(/-\d+$/, '')}/${name}`]?.frame;
  if (!frame) throw new Error(`No picture for ${name}`);
  return sharp(atlas.data, { raw: atlas.info })
    .extract({ left: frame.x, top: frame.y, width: frame.w, height: frame.h })
    .resize(size, size, { kernel: 'mitchell' })
    .png()
    .toBuffer();
}
