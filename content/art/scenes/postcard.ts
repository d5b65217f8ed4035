import { closeUp, dogUp } from '../../people/closeUp';
import { area, small } from '../../people/strokes';
import { ball } from '../modelled';
import { line, rect } from '../shapes';
import { at, backdrop, glow, inLight, scene, stars } from './stage';

const [CREAM, ICING] = ['#fff3df', '#f59ab8'];

/** One layer of a cake. Its upper edge is at `y`, and icing runs down from it. */
const tier = (x: number, y: number, wide: number, high: number): string => {
  const [deep, drops] = [wide * 0.13, 9];
  const side = `M${x - wide} ${y} V${y + high} A${wide} ${deep} 0 0 0 ${x + wide} ${y + high} V${y} Z`;
  return [
    area(side, CREAM),
    ...Array.from({ length: drops }, (_, i) => {
      const part = (i + 0.5) / (drops / 2) - 1;
      return line(
        `M${x + part * wide * 0.94} ${y + Math.sqrt(1 - part * part) * deep} v${high * (0.24 + ((i * 5) % 4) * 0.11)}`,
        ICING,
        wide * 0.2,
      );
    }),
    line(
      `M${x - wide * 0.95} ${y + 4} A${wide} ${deep * 1.2} 0 0 0 ${x + wide * 0.95} ${y + 4}`,
      ICING,
      wide * 0.17,
    ),
    `<ellipse cx="${x}" cy="${y}" rx="${wide}" ry="${deep}" fill="#fbb4ca"/>`,
  ].join('');
};

const splash = (x: number, y: number, size: number): string =>
  at(
    x,
    y,
    size,
    '<path d="M-16 0 Q-22 -14 -8 -12 Q0 -24 8 -11 Q24 -12 17 2 Q22 14 8 12 Q-2 22 -8 11 Q-22 12 -16 0 Z" fill="#fffaf0"/>',
  );

/** A plane has dropped the post into the cake. */
export const postcard = scene(
  backdrop('#2b3270', '#5a5496', '#a07aa8'),
  stars(26, 140),
  ...[30, 142, 262, 386, 506].map((x, i) => glow(x, 32 + (i % 2) * 12, 46, '#ffc463', 0.9)),
  line('M0 16 Q150 56 300 26 T600 20', '#fff3dc', 2.5),
  small('airplane', 548, 74, 76, -20),
  at(
    118,
    284,
    1.08,
    inLight(
      closeUp('yola', {
        turn: 2,
        tilt: 4,
        eyes: { x: 0.9, high: 2.9, wide: 2.5, iris: 1.3 },
        brows: [2, 6],
        mouth: 'round',
      }),
      '#f0d4d4',
      '#ffe6a0',
      [-4, 3],
    ),
  ) + splash(84, 232, 0.9),
  at(
    506,
    280,
    0.98,
    inLight(dogUp({ look: 'aside', mouth: 'grin', tilt: -6, ears: 16 }), '#f0d4d4', '#ffe6a0', [4, 3]),
  ) + splash(496, 196, 0.8),
  rect(0, 316, 600, 60, 0, '#fffaf0') + rect(0, 316, 600, 9, 0, '#7fc7c0'),
  `<ellipse cx="312" cy="340" rx="160" ry="20" fill="#c9b0b8"/><ellipse cx="312" cy="334" rx="160" ry="20" fill="#fff"/>`,
  tier(312, 226, 130, 100),
  ...[-104, -66, 66, 104].map((x) => ball(312 + x, 222 + (Math.abs(x) < 70 ? 14 : 4), 12, '#e2404a')),
  tier(312, 150, 84, 74),
  at(
    322,
    98,
    1,
    rect(-88, -62, 180, 122, 6, '#cdb8a8') +
      rect(-92, -66, 180, 122, 6, '#fffaf0') +
      small('womans-hat', -46, -6, 84) +
      line('M4 -54 V44 M18 12 H74 M18 30 H62', '#cbbba8', 4) +
      rect(38, -56, 40, 46, 3, '#a9d8b0') +
      small('house-with-garden', 58, -33, 34),
    13,
  ),
  splash(262, 154, 1.5) +
    splash(304, 160, 1.2) +
    splash(350, 164, 1.5) +
    splash(400, 96, 0.6) +
    splash(226, 92, 0.7),
);
