import sharp from 'sharp';
import { expect, test } from 'vitest';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';
import { getEntityInfo } from '#game/player/getEntityInfo';
import type { Picture } from '../art/Picture';
import { pictureOf } from '../art/pile';
import { pictures } from './images/pictures';
import { items } from './items';

test('no two items look alike, since players recognise items by their picture', () => {
  const looks = new Map<string, string>();
  const twins = Object.entries(pictures).flatMap(([name, picture]) => {
    const look = JSON.stringify(picture);
    const twin = looks.get(look);
    looks.set(look, name);
    return twin ? [[twin, name]] : [];
  });
  expect(twins).toEqual([]);
});

test('every item of the board has a picture', () => {
  const missing = Object.keys(MergeEntityConfig).filter(
    (type) => !(`entities/${getEntityInfo(type)?.line}/${type}` in pictures),
  );
  expect(missing).toEqual([]);
});

test('no item extends beyond its cell, where it would be cut off', async () => {
  const [MARGIN, SIZE] = [10, 96 + 2 * 10];
  /** Soft shadows can extend beyond the cell. */
  const [SOLID, ROUNDED] = [140, 1];
  const reaches = async (picture: Picture): Promise<boolean> => {
    const box = `width="${SIZE}" height="${SIZE}" viewBox="${-MARGIN} ${-MARGIN} ${SIZE} ${SIZE}"`;
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" ${box}>${picture.svg}</svg>`;
    const pixels = await sharp(Buffer.from(svg)).ensureAlpha().extractChannel('alpha').raw().toBuffer();
    const isInside = (at: number): boolean => at >= MARGIN - ROUNDED && at < SIZE - MARGIN + ROUNDED;
    return pixels.some(
      (alpha, i) => alpha > SOLID && !(isInside(i % SIZE) && isInside(Math.floor(i / SIZE))),
    );
  };
  const cut: string[] = [];
  for (const [line, looks] of Object.entries(items))
    for (const [i, look] of looks.entries()) if (await reaches(pictureOf(look))) cut.push(`${line}-${i + 1}`);
  expect(cut).toEqual([]);
});
