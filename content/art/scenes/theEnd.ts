import { shoulders } from '../../people/clothes';
import { headgear } from '../../people/headgear';
import { area, small } from '../../people/strokes';
import { gull } from '../iso/gull';
import { ball, pipe } from '../modelled';
import { line, rect } from '../shapes';
import { at, backdrop, glow, inLight, scene, sea } from './stage';

const [SKIN, HAIR] = ['#f6bfa6', '#a3adc8'];

/** The head of a person who is seen from behind and looks to the right. */
const profile = (hair: string, ...more: string[]): string =>
  [
    area('M11.4 24 H20.6 V32 H11.4 Z', SKIN),
    `<ellipse cx="28.3" cy="19.6" rx="1.8" ry="1.4" fill="${SKIN}"/>`,
    area('M6 12 H27 Q28.6 14 28 19 Q28 25 22 27 Q16 28.6 10 26.6 Q5 24 6 12 Z', SKIN),
    '<ellipse cx="25.4" cy="21.6" rx="1.7" ry="1.1" fill="#f2695c" opacity=".45"/>',
    line('M25 17.4 Q26 16.2 27 17.2', '#3b2432', 0.7),
    area(hair, HAIR),
    `<ellipse cx="20.6" cy="19" rx="2" ry="2.7" fill="${SKIN}"/>${line('M20 17.8 Q21.6 18.4 20.6 20.4', '#d98f7c', 0.6)}`,
    ...more,
  ].join('');

/** A sitting person with the neck at 0, 0. A mirrored person looks to the left. */
const sitting = (clothes: string, head: string, hat: string, tilt: number, side: 1 | -1): string =>
  inLight(
    `<g transform="translate(-160 -17)">${clothes}</g><g transform="rotate(${tilt}) scale(6) translate(-16 -29.2)"><g transform="translate(16 0) scale(${side} 1) translate(-16 0)">${head}</g>${hat}</g>`,
    '#ffeae4',
    '#fff1c0',
    [0, 4],
  );

const dorotea = sitting(
  shoulders(114, '#a987e8') + line('M60 66 Q160 130 260 66', '#cdb6f2', 7),
  profile(
    'M5 10 H23 Q23 15 20 17 Q20 24 14 26.4 Q4.4 26 5 10 Z',
    ball(9.4, 21.6, 5, '#b9c2da'),
    line('M20.6 16.8 L26.6 16.4', '#7b5bbb', 0.8),
    '<ellipse cx="27.2" cy="17.4" rx="1.3" ry="3" fill="none" stroke="#7b5bbb" stroke-width=".8"/>',
    line('M24.8 24 Q26.4 24.2 27 22.8', '#8a1744', 0.8),
  ),
  headgear.feather,
  7,
  1,
);

const radko = sitting(
  shoulders(136, '#f3ece0') +
    area('M88 42 Q160 12 232 42 L228 140 H92 Z', '#3d5a80') +
    line('M92 96 H228', '#2c3f5c', 6),
  profile(
    'M5.4 10 H24 Q23.6 14 21.4 16.4 Q19 17 18 21 Q12 24 6.6 21.6 Q4.4 17 5.4 10 Z',
    area('M23 23.4 Q26 20.6 29.4 22.6 Q31 24 31 26 Q26 27 23 23.4 Z', '#8d8791'),
  ),
  headgear.driver,
  -7,
  -1,
);

/** Two people look at the sea. */
export const theEnd = scene(
  backdrop('#6f66b0', '#e88a92', '#ffb98a', '#ffe9b8'),
  glow(300, 176, 340, '#fff6cc', 0.8) + '<circle cx="300" cy="176" r="46" fill="#fff9dd"/>',
  sea(206, '#ec9a88', '#6a5c98'),
  '<path d="M254 206 H346 L420 360 H180 Z" fill="#ffe9b8" opacity=".55"/>',
  small('ferry', 572, 182, 74),
  at(176, 286, 0.9, dorotea) + at(418, 284, 0.9, radko),
  [60, 530].map((x) => rect(x, 282, 16, 90, 3, '#8a5234')).join(''),
  [304, 338].map((y) => pipe(`M36 ${y} H564`, '#b5713f', 26)).join(''),
  small('closed-umbrella@night', 302, 340, 118, 36),
  at(70, 292, 1.2, gull([0, 0], 1, false)),
);
