import { closeUp } from '../../people/closeUp';
import { standing } from '../../people/figures';
import { small } from '../../people/strokes';
import { gull } from '../iso/gull';
import { lookOf } from '../iso/Look';
import { stand } from '../iso/Thing';
import { pipe } from '../modelled';
import { pier } from '../places/pier';
import { line, rect } from '../shapes';
import { lemonade } from './glasses';
import { arm, at, backdrop, glow, house, inLight, scene, sea } from './stage';

const flying = (x: number, y: number, size: number): string =>
  at(x, y, size, line('M-18 -4 Q-8 -14 0 0 Q8 -14 18 -4', '#fffaf0', 5));

/** The rail of the ferry, in front of the people who lean on it. */
const rail = (from: number): string =>
  [0, 1, 2, 3, 4, 5, 6].map((i) => rect(from + 26 + i * 78, 290, 13, 80, 4, '#fffaf0')).join('') +
  pipe(`M${from + 12} 284 H640`, '#a8683e', 24) +
  pipe(`M${from + 20} 340 H640`, '#fffaf0', 12);

const { width, height, svg } = stand(pier.lemonadeKiosk!, lookOf('green', 1));
const kiosk = at(66, 236, 176 / width, `<g transform="translate(${-width / 2} ${-height})">${svg}</g>`);

/** The ferry leaves with a man at its rail. There is a queue, and two lemonades are left. */
export const theRailLeft = scene(
  backdrop('#7fcdf0', '#dff4fb'),
  small('cloud', 250, 46, 90) + small('cloud', 560, 70, 120),
  `<path d="M0 150 Q60 66 170 92 Q250 112 300 196 H0 Z" fill="#7dbb62"/>`,
  house(182, 106, 150) + small('sparkles', 204, 58, 24),
  sea(186, '#4fb0d8', '#2f7fb0'),
  '<path d="M0 236 H206 V256 H0 Z" fill="#a8683e"/><path d="M0 206 H184 L206 236 H0 Z" fill="#d39a64"/>',
  [24, 104, 184].map((x) => pipe(`M${x} 262 V370`, '#8a5a3c', 22)).join(''),
  kiosk,
  ...(['granny', 'boy', 'postwoman'] as const).map((who, i) =>
    at(122 + i * 30, 228 + i * 3, 0.46, standing(who)),
  ),
  line('M236 272 H214 M240 292 H204 M236 312 H220', '#fff', 5),
  at(
    430,
    252,
    1.1,
    closeUp(
      'radko',
      {
        turn: -2.6,
        tilt: -5,
        eyes: { x: -1, high: 2.9, wide: 2.5, iris: 1.3 },
        brows: [2, 10],
        mouth: 'round',
      },
      { head: 'man-light', hair: '#5a3a2a', onFace: 'moustache', mouth: 25.4 },
    ),
  ),
  lemonade(326, 262, 0.62, -6) + lemonade(540, 262, 0.62, 8),
  arm([396, 312], [342, 256], '#f3ece0', 'raised-fist-light') +
    arm([492, 314], [526, 258], '#f3ece0', 'raised-fist-light'),
  rail(252),
  small('closed-umbrella@night', 300, 318, 118, 36),
);

/** A woman arrives on the evening ferry, and leans on its rail. */
export const theRailComes = scene(
  backdrop('#f58f8a', '#ffc58a', '#ffe9b8'),
  glow(130, 176, 190, '#fff6cc', 0.95) + `<circle cx="130" cy="176" r="40" fill="#fff9dd"/>`,
  sea(196, '#e58f86', '#6f5f94'),
  `<path d="M92 200 H168 L220 360 H40 Z" fill="#ffe9b8" opacity=".45"/>`,
  flying(236, 64, 1.3) + flying(196, 96, 0.8) + flying(64, 84, 1),
  at(
    350,
    248,
    1.12,
    inLight(
      closeUp('dorotea', {
        turn: -1.4,
        tilt: -6,
        eyes: { x: -0.7, high: 2.1 },
        brows: [1, 8],
        mouth: 'smile',
      }),
      '#ffe8dc',
      '#fff3c0',
      [5, 3],
    ),
  ),
  arm([262, 300], [284, 256], '#a987e8', 'raised-fist-light', 66) +
    arm([434, 300], [412, 256], '#a987e8', 'raised-fist-light', 66),
  small('nose@stone', 536, 182, 78, 8) + small('package', 536, 250, 124),
  rail(20),
  gull([112, 272], 1, false),
);
