import { emoji } from '../art/emoji';
import type { Picture, Pictures } from '../art/Picture';
import { type Face, faceColours, line, rect, shadowed } from '../art/shapes';
import { palette } from '../palette';

/** A block of ground, seen from the side and above. It is `high` units thick, and plants stand on it. */
function tile(top: string, side: string, high: number, growth?: { words: string; size: number }): Picture {
  const room = growth ? growth.size - 12 : 0;
  const ground = [
    `<path d="M0 32 L64 64 L128 32 V${32 + high} L64 ${64 + high} L0 ${32 + high} Z" fill="${side}"/>`,
    `<path d="M64 ${64} L128 32 V${32 + high} L64 ${64 + high} Z" fill="${palette.ink}" opacity=".12"/>`,
    // The tile is slightly larger than its cell, so that there is no gap between neighbours.
    `<path d="M64 0 L128 32 L64 64 L0 32 Z" fill="${top}" stroke="${top}" stroke-width="1.5"/>`,
  ].join('');
  const grown = growth
    ? `<g transform="translate(${64 - growth.size / 2} ${44 - growth.size + room})">${emoji(growth.words, growth.size).svg}</g>`
    : '';
  return {
    width: 128,
    height: 64 + high + room,
    svg: `<g transform="translate(0 ${room})">${ground}</g>${grown}`,
  };
}

const meadow = (top: string, words?: string, size = 64): Picture =>
  tile(top, palette.wood, 20, words ? { words, size } : undefined);

const limb = (face: Face, width: number, height: number): Picture => {
  const colours = faceColours(face);
  return {
    width,
    height,
    svg:
      rect(0, 0, width, height, width / 2, colours.edge) +
      rect(0, 0, width - 4, height - 4, width / 2 - 2, colours.face),
  };
};

const head = (eyes: string): Picture => ({
  width: 148,
  height: 140,
  svg:
    line('M74 28 V10', palette.greyDark, 6) +
    `<circle cx="74" cy="10" r="9" fill="${palette.red}"/>` +
    rect(6, 26, 136, 108, 40, palette.caramel) +
    rect(6, 26, 136, 102, 38, palette.cream) +
    rect(24, 46, 100, 62, 26, palette.ink) +
    eyes +
    line('M62 92 Q74 102 86 92', palette.gold, 5),
});

const eye = (x: number): string =>
  `<circle cx="${x}" cy="72" r="10" fill="${palette.gold}"/><circle cx="${x + 3}" cy="69" r="3.5" fill="${palette.white}"/>`;

/** Pictures for the gallery that the game does not have: ground, and a robot in parts. */
export const pictures: Pictures = {
  /** Four cells of a board, which are repeated behind every page. */
  ground: {
    width: 192,
    height: 192,
    svg:
      rect(0, 0, 192, 192, 0, '#fbeed6') +
      rect(0, 0, 96, 96, 0, '#f8e6c6') +
      rect(96, 96, 96, 96, 0, '#f8e6c6'),
  },
  'tiles/water': tile('#7cc8f0', palette.blueDark, 4),
  'tiles/grass': meadow(palette.green),
  'tiles/field': meadow('#93cd66'),
  'tiles/path': meadow(palette.sand),
  'tiles/tree': meadow(palette.green, 'deciduous-tree', 104),
  'tiles/fir': meadow('#93cd66', 'evergreen-tree', 96),
  'tiles/tulip': meadow(palette.green, 'tulip', 48),
  'tiles/house': meadow(palette.green, 'house-with-garden', 120),

  'robot/head': head(eye(50) + eye(98)),
  'robot/blink': head(line('M40 74 H60 M88 74 H108', palette.gold, 6)),
  'robot/body': {
    width: 120,
    height: 124,
    svg:
      rect(0, 0, 120, 124, 36, palette.blueDark) +
      rect(0, 0, 120, 117, 34, palette.blue) +
      rect(30, 34, 60, 46, 14, palette.cream) +
      `<path d="M60 72 L45 57 A9 9 0 0 1 60 47 A9 9 0 0 1 75 57 Z" fill="${palette.red}"/>`,
  },
  'robot/arm': limb('orange', 32, 92),
  'robot/leg': limb('wood', 36, 78),
  'robot/hat': {
    width: 96,
    height: 100,
    svg: shadowed(
      `<path d="M48 8 L84 90 Q48 102 12 90 Z" fill="${palette.purple}"/>` +
        line('M34 44 L62 44 M26 66 L70 66', palette.gold, 8) +
        `<circle cx="48" cy="12" r="10" fill="${palette.gold}"/>`,
    ),
  },
};
