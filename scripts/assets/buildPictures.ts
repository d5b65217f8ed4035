import { mkdir, writeFile } from 'node:fs/promises';
import path from 'node:path';
import type { SpritesheetData } from 'pixi.js';
import potpack from 'potpack';
import sharp from 'sharp';
import type { Borders, Picture, Pictures, Resolution } from '../../content/art/Picture';
import type { Files } from './Files';

/** Every phone of the last ten years takes pictures of this size. */
const LARGEST_PAGE = 4096;
/**
 * Every picture is continued by the colours of its own edge: neither its neighbours, in smaller mipmaps, nor what
 * compression blurs there reach into it, and tiles meet without a seam.
 */
const MARGIN = 2;

/** Emojis are full of filters, whose edges come out hard: painted larger and shrunk, they are smooth. */
const OVERSIZE = 2;

async function paint(picture: Picture, width: number, height: number): Promise<Buffer> {
  const size = `width="${width * OVERSIZE}" height="${height * OVERSIZE}"`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" ${size} viewBox="0 0 ${picture.width} ${picture.height}">${picture.svg}</svg>`;
  // In two steps: asked for a smaller picture at once, sharp would paint the SVG smaller.
  const large = await sharp(Buffer.from(svg)).png({ compressionLevel: 0 }).toBuffer();
  const edge = { top: MARGIN, bottom: MARGIN, left: MARGIN, right: MARGIN };
  return sharp(large)
    .resize(width, height, { fit: 'fill', kernel: 'mitchell' })
    .extend({ ...edge, extendWith: 'copy' })
    .png({ compressionLevel: 0 })
    .toBuffer();
}

const borders = (slice: number | Borders): Borders =>
  typeof slice === 'number' ? { left: slice, top: slice, right: slice, bottom: slice } : slice;

/** Packs the pictures of a folder into one sheet, in the form PixiJS reads. */
export async function buildPictures(
  pictures: Pictures,
  resolution: Resolution,
  folder: string,
  out: string,
): Promise<Files> {
  const file = path.posix.join(folder, 'pictures.json');
  const files: Files = {};
  const single = Object.entries(pictures).flatMap(([name, made]) => {
    if (!Array.isArray(made)) return [[name, made] as const];
    files[path.posix.join(folder, name)] = { atlas: file };
    // Frames are shown in the order of their paths.
    return made.map((frame, i) => [`${name}/${String(i).padStart(2, '0')}`, frame] as const);
  });
  const boxes = single.map(([name, picture]) => ({
    name: path.posix.join(folder, name),
    picture,
    x: 0,
    y: 0,
    w: Math.round(picture.width * resolution) + 2 * MARGIN,
    h: Math.round(picture.height * resolution) + 2 * MARGIN,
  }));
  const page = potpack(boxes);
  if (Math.max(page.w, page.h) > LARGEST_PAGE) throw new Error(`Too many pictures for one page: ${folder}`);

  const frames: SpritesheetData['frames'] = {};
  const painted = await Promise.all(
    boxes.map(async ({ name, picture, x, y, w, h }) => {
      const frame = { x: x + MARGIN, y: y + MARGIN, w: w - 2 * MARGIN, h: h - 2 * MARGIN };
      frames[name] = { frame, ...(picture.slice ? { borders: borders(picture.slice) } : {}) };
      return { input: await paint(picture, frame.w, frame.h), left: x, top: y };
    }),
  );

  await mkdir(path.join(out, folder), { recursive: true });
  await sharp({
    create: { width: page.w, height: page.h, channels: 4, background: { r: 0, g: 0, b: 0, alpha: 0 } },
  })
    .composite(painted)
    .webp({ quality: 75, alphaQuality: 65, effort: 5, smartSubsample: true })
    .toFile(path.join(out, folder, 'pictures.webp'));
  const sheet: SpritesheetData = { meta: { image: 'pictures.webp', scale: resolution }, frames };
  await writeFile(path.join(out, file), JSON.stringify(sheet));
  for (const { name } of boxes) files[name] = { texture: file };
  return files;
}
