import { dogUp } from '../../people/closeUp';
import { area, small } from '../../people/strokes';
import { slab } from '../modelled';
import { line, rect } from '../shapes';
import { cleanGlass } from './glasses';
import { at, backdrop, glow, house, inLight, scene, stars } from './stage';

/** A chair with a ribbon, which is reserved. */
const chair =
  slab(-84, -150, 168, 190, 46, '#e2685a') +
  slab(-62, -128, 124, 150, 34, '#ee8070') +
  slab(-108, -40, 50, 110, 24, '#e2685a') +
  slab(58, -40, 50, 110, 24, '#e2685a') +
  slab(-62, -6, 124, 60, 20, '#f49484') +
  line('M-84 -74 Q0 -58 84 -74', '#ffc93f', 13) +
  small('ribbon', 0, -70, 88);

const plate = (x: number, y: number, on = ''): string =>
  `<ellipse cx="${x}" cy="${y + 4}" rx="50" ry="13" fill="#b9a0b0"/><ellipse cx="${x}" cy="${y}" rx="50" ry="13" fill="#fff"/><ellipse cx="${x}" cy="${y}" rx="34" ry="8" fill="#efe4ea"/>${on}`;

/** A table for dinner with one free chair. */
export const toBeContinued = scene(
  backdrop('#232c66', '#4f4f96', '#a07aa8'),
  stars(36, 150),
  '<path d="M86 40 L640 -90 V90 Z M86 40 L-40 0 V90 Z" fill="#fff1b8" opacity=".35"/>',
  '<path d="M-10 250 Q120 150 330 186 T620 190 V360 H-10 Z" fill="#4a7a6a"/>',
  house(150, 190, 330, true),
  line('M250 0 Q420 90 620 30', '#fff3dc', 3),
  ...[300, 372, 444, 516, 582].map((x, i) => glow(x, [30, 50, 58, 56, 42][i]! + 6, 40, '#ffc463', 1)),
  glow(380, 200, 190, '#ffc463', 0.5),
  at(386, 232, 1.06, chair),
  at(
    536,
    262,
    0.8,
    inLight(dogUp({ look: 'aside', mouth: 'smile', tilt: -8, ears: 10 }), '#f0d4d4', '#ffe6a0', [5, 3]),
  ),
  area('M-10 276 H610 V370 H-10 Z', '#fffaf0') +
    rect(-10, 272, 620, 12, 6, '#fff') +
    rect(-10, 312, 620, 10, 0, '#7fc7c0'),
  plate(386, 292, small('hot-dog', 386, 278, 50)),
  cleanGlass(300, 300, 0.5) + cleanGlass(264, 306, 0.5),
  small('salt', 462, 268, 44),
  small('birthday-cake', 120, 256, 130),
  plate(210, 300),
);
