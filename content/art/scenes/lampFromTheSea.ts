import { closeUp } from '../../people/closeUp';
import { line, rect } from '../shapes';
import { arm, at, backdrop, glow, house, inLight, lantern, scene, sea, stars } from './stage';

/** A small steamer with a lamp. */
const steamer = (x: number, y: number, size: number): string =>
  at(
    x,
    y,
    size,
    line('M-14 -30 V-92', '#2a2f52', 5) +
      `<path d="M-78 -18 H74 L60 10 H-60 Z" fill="#7a4a66"/>${rect(-40, -42, 70, 26, 4, '#8a86b8')}${rect(4, -70, 20, 30, 2, '#c25a5e')}` +
      [-30, -12, 6].map((left) => rect(left, -35, 11, 11, 2, '#ffd27a')).join('') +
      line('M-40 24 h60 M-24 38 h30 M-14 52 h12', '#ffe9a8', 4),
  ) + glow(x - 14 * size, y - 94 * size, 70 * size, '#fff1b8', 1);

const LAMP = [128, 74] as const;
const beam = (path: string): string => `<path d="M${LAMP.join(' ')} ${path} Z" fill="url(#beam)"/>`;

/** Several ships at night, each with a lamp. */
export const lampFromTheSea = scene(
  backdrop('#1b2356', '#3d4688', '#8672ac'),
  stars(44, 170),
  `<radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="${LAMP[0]}" cy="${LAMP[1]}" r="460"><stop stop-color="#fff1b8" stop-opacity=".95"/><stop offset="1" stop-color="#fff1b8" stop-opacity="0"/></radialGradient>`,
  beam('L640 -90 V90') + beam('L-60 20 V130'),
  '<path d="M-60 232 Q-10 112 130 112 Q280 116 330 232 Z" fill="#33506a"/>',
  house(136, 166, 230, true),
  glow(...LAMP, 80, '#fff1b8', 1),
  sea(222, '#46609c', '#1b2552'),
  steamer(262, 240, 0.3) + steamer(182, 264, 0.5) + steamer(84, 316, 0.84),
  glow(318, 258, 170, '#ffd27a', 0.9),
  at(
    470,
    284,
    1.18,
    inLight(
      closeUp(
        'captain',
        { turn: -2, tilt: -5, eyes: { x: -0.9, y: -0.3, high: 2.8 }, brows: [1.6, 8], mouth: 'grin' },
        { head: 'man-beard-medium', skin: 'medium', hair: '#221c24', iris: 'brown' },
      ),
      '#e0c0c4',
      '#ffe09a',
      [6, 2],
    ),
  ),
  arm([392, 420], [330, 214], '#2f456b', 'raised-fist-medium', 78),
  lantern(318, 206, 1.05),
);
