import { closeUp } from '../../people/closeUp';
import { small } from '../../people/strokes';
import { dim, gradient, lit } from '../light';
import { line, rect } from '../shapes';
import { cleanGlass } from './glasses';
import { at, backdrop, glow, inLight, scene } from './stage';

const WOOD = '#a8683e';
const DUST = '#b9a8b4';

const cobweb = (x: number, y: number, size: number): string =>
  line(
    `M${x} ${y} l${size} ${size * 0.2} M${x} ${y} l${size * 0.7} ${size * 0.7} M${x} ${y} l${size * 0.2} ${size} M${x + size * 0.5} ${y + size * 0.1} q${-size * 0.1} ${size * 0.25} ${-size * 0.15} ${size * 0.25} q${-size * 0.15} 0 ${-size * 0.25} ${size * 0.15} M${x + size * 0.85} ${y + size * 0.17} q${-size * 0.2} ${size * 0.4} ${-size * 0.27} ${size * 0.42} q${-size * 0.2} ${size * 0.05} ${-size * 0.41} ${size * 0.26}`,
    '#d8cfe0',
    1.8,
  );

const shelf = (x: number, y: number, ...things: readonly string[]): string =>
  things.map((thing, i) => small(thing, x + i * 66, y - 31, 66)).join('') +
  rect(x - 40, y, 66 * things.length + 14, 9, 2, '#4a3848');

/** The room behind the front door. Everything is covered with dust, except for two glasses. */
export const cleanGlasses = scene(
  backdrop('#4c3c50', '#75606c'),
  shelf(34, 88, 'amphora@night', 'books@night', 'mantelpiece-clock@night') +
    shelf(34, 188, 'books@night', 'jar@night'),
  shelf(466, 88, 'teapot@night', 'jar@jade', 'books@night') + shelf(532, 188, 'violin@night', 'books@night'),
  cobweb(0, 0, 130),
  // Daylight enters through the open door.
  rect(252, 0, 132, 290, 0, '#8a5a3c') +
    gradient('day', '#9fdcf5', '#fdf6d8') +
    rect(262, 0, 112, 290, 0, 'url(#day)'),
  `<path d="M262 190 Q310 168 374 184 V290 H262 Z" fill="#8fcf6a"/><path d="M300 290 Q318 220 306 182 H322 Q344 230 352 290 Z" fill="#f2e0b8"/>`,
  small('taxi', 330, 168, 46),
  glow(318, 150, 210, '#fff4d0', 0.7),
  at(
    138,
    236,
    0.94,
    inLight(
      closeUp('mirta', {
        turn: 2.4,
        tilt: 9,
        eyes: { x: 0.9, y: 0.8, high: 2.7 },
        brows: [1.3, 8],
        mouth: 'round',
      }),
      '#d8c4d0',
      '#fff1c0',
      [-5, 3],
    ),
  ),
  at(
    512,
    226,
    0.9,
    inLight(
      closeUp('radko', {
        turn: -2.2,
        tilt: -4,
        eyes: { x: -0.9, y: 0.8, lid: [0.9, 0.2] },
        brows: [0.6, 14],
        mouth: 'calm',
      }),
      '#d8c4d0',
      '#fff1c0',
      [5, 3],
    ),
  ),
  gradient('counter', lit(WOOD, 0.35), dim(WOOD, 0.3)) + rect(0, 262, 600, 98, 0, 'url(#counter)'),
  rect(0, 262, 600, 98, 0, DUST).replace('/>', ' opacity=".5"/>'),
  small('open-book@sandstone', 80, 262, 190, -3) + cobweb(6, 196, 60),
  `<ellipse cx="362" cy="322" rx="150" ry="30" fill="${lit(WOOD, 0.5)}"/>`,
  glow(362, 270, 130, '#fff4d0', 0.8),
  cleanGlass(312, 322) + cleanGlass(414, 326),
  small('sparkles', 448, 300, 50) + small('sparkles', 258, 214, 34),
);
