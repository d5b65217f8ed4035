import { closeUp } from '../../people/closeUp';
import { small } from '../../people/strokes';
import { line, rect } from '../shapes';
import { arm, at, backdrop, scene } from './stage';

/** A stamp with a pin. */
const stamp = (x: number, y: number, turn: number, words: string, colour: string): string =>
  at(
    x,
    y,
    1.1,
    `<rect x="-31" y="-25" width="62" height="50" fill="#b98f5a" opacity=".5" transform="translate(2 4)"/><rect x="-31" y="-25" width="62" height="50" fill="#fffaf0" stroke="#fffaf0" stroke-width="5" stroke-dasharray="5 4"/>${rect(-26, -20, 52, 40, 2, colour)}${small(words, 0, 0, 36)}`,
    turn,
  );

const HARBOURS = [
  [44, 62, 'palm-tree', '#ffd98a'],
  [150, 56, 'camel', '#f7b98a'],
  [256, 74, 'elephant', '#a9d8b0'],
  [362, 52, 'japanese-castle', '#f4a6b4'],
  [470, 66, 'volcano', '#c9b3ec'],
  [562, 126, 'whale', '#9fd4ee'],
  [392, 146, 'ferris-wheel', '#ffe4a0'],
] as const;
const HOME = [304, 234] as const;
const way = (lower: number): string =>
  `M${[...HARBOURS, HOME].map(([x, y]) => `${x} ${y - 20 + lower}`).join(' L')}`;

const yola = closeUp('yola', {
  turn: 2,
  tilt: 4,
  eyes: { x: 0.6, y: 0.4, high: 2.7 },
  brows: [1.4, 0],
  mouth: 'grin',
});
const [LENS_X, LENS_Y] = [152, 216];

/** The parcels form a route around the world, which ends at the house. */
export const redThread = scene(
  backdrop('#f4e2bd', '#e4c992'),
  '<path d="M-20 130 Q60 30 180 60 Q250 30 260 110 Q210 200 120 190 Q40 220 -20 130 Z M310 70 Q420 0 540 50 Q640 90 590 190 Q480 210 440 130 Q360 150 310 70 Z M210 260 Q300 190 390 250 Q430 330 330 340 Q230 340 210 260 Z" fill="#b9cf9a" opacity=".75"/>',
  ...HARBOURS.map(([x, y, words, colour], i) => stamp(x, y, ((i * 7) % 5) * 4 - 8, words, colour)),
  small('house-with-garden', HOME[0] - 24, HOME[1] + 48, 128),
  line(way(3), '#8a1f2a', 8) + line(way(0), '#ee4a4e', 5),
  ...HARBOURS.map(([x, y]) => small('round-pushpin', x + 5, y - 34, 34)),
  // The hat belongs to the sender of the parcels, who is travelling, too.
  small('womans-hat', 342, 164, 66, -30),
  at(126, 292, 1, yola),
  `<clipPath id="lens"><circle cx="${LENS_X}" cy="${LENS_Y}" r="44"/></clipPath><g clip-path="url(#lens)"><rect width="600" height="360" fill="#a66f55"/>${at(LENS_X - 26 * 1.9 - 28, LENS_Y + 76 * 1.9, 1.9, yola)}<circle cx="${LENS_X - 14}" cy="${LENS_Y - 16}" r="30" fill="#fff" opacity=".16"/></g><circle cx="${LENS_X}" cy="${LENS_Y}" r="46" fill="none" stroke="#d9982a" stroke-width="9"/>`,
  at(
    492,
    298,
    1,
    closeUp('mirta', {
      turn: -2.2,
      tilt: -5,
      eyes: { x: -0.9, y: 0.3, high: 2.8 },
      brows: [1.5, 6],
      mouth: 'ah',
    }),
  ),
  arm([424, 400], [344, 260], '#3fa39c', 'pinching-hand-light', -80),
);
