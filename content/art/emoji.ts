import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Picture } from './Picture';

interface IconSet {
  icons: Record<string, { body: string }>;
}

const set = JSON.parse(
  readFileSync(createRequire(import.meta.url).resolve('@iconify-json/fluent-emoji/icons.json'), 'utf8'),
) as IconSet;

/** Places for one to five equal things, back to front: [x, y, size] in parts of the whole. */
const HEAPS: [number, number, number][][] = [
  [[0, 0, 1]],
  [
    [0.34, 0, 0.66],
    [0, 0.3, 0.7],
  ],
  [
    [0.22, 0, 0.56],
    [0, 0.4, 0.58],
    [0.42, 0.42, 0.58],
  ],
  [
    [0.04, 0.02, 0.52],
    [0.46, 0, 0.52],
    [0, 0.46, 0.54],
    [0.46, 0.46, 0.54],
  ],
  [
    [0, 0.04, 0.46],
    [0.54, 0.04, 0.46],
    [0.25, 0.2, 0.5],
    [0.02, 0.52, 0.48],
    [0.5, 0.52, 0.48],
  ],
];

/** Where the companions of a thing sit, in front of it. */
const CORNERS: [number, number, number][] = [
  [0.48, 0.48, 0.52],
  [0, 0.54, 0.46],
  [0.54, 0, 0.42],
];

/** Recolourings: what a thing looks like made of another stuff. */
const STUFFS: Record<string, string> = {
  stone: '0.30 0.50 0.10 0 0.08  0.30 0.50 0.10 0 0.07  0.30 0.50 0.12 0 0.06  0 0 0 1 0',
  gold: '0.30 0.45 0.08 0 0.34  0.30 0.50 0.08 0 0.08  0.16 0.30 0.04 0 -0.14  0 0 0 1 0',
};

function place(thing: string, [x, y, size]: readonly [number, number, number], whole: number): string {
  const [name = '', stuff] = thing.split('@');
  const icon = set.icons[name];
  if (!icon) throw new Error(`No emoji named ${name}`);
  const box = `x="${x * whole}" y="${y * whole}" width="${size * whole}" height="${size * whole}"`;
  const drawn = `<svg ${box} viewBox="0 0 32 32">${icon.body}</svg>`;
  if (!stuff) return drawn;
  const matrix = STUFFS[stuff];
  const values = matrix ? `values="${matrix}"` : `type="hueRotate" values="${Number(stuff)}"`;
  const id = `stuff-${stuff}`;
  return `<filter id="${id}" x="0" y="0" width="1" height="1" color-interpolation-filters="sRGB"><feColorMatrix ${values}/></filter><g filter="url(#${id})">${drawn}</g>`;
}

/**
 * Draws emojis from a few words: `coin`; `3 coin`, a heap; `basket+tulip`, a thing with companions;
 * `lion@stone` or `gem-stone@120`, another stuff or another hue.
 */
export function emoji(words: string, size = 96): Picture {
  const margin = size * 0.04;
  const whole = size - 2 * margin;
  const [first = '', ...companions] = words.split('+');
  const [, count = '1', thing = ''] = /^(?:(\d) )?(.+)$/.exec(first) ?? [];
  const room = companions.length > 0 ? 0.84 : 1;
  const parts = (HEAPS[Number(count) - 1] ?? []).map(([x, y, part]) =>
    place(thing, [x * room, y * room, part * room], whole),
  );
  companions.forEach((companion, i) => {
    const corner = CORNERS[i];
    if (corner) parts.push(place(companion, corner, whole));
  });
  return {
    width: size,
    height: size,
    svg: `<g transform="translate(${margin} ${margin})">${parts.join('')}</g>`,
  };
}
