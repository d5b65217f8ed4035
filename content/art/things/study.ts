import { furniture } from '../iso/furniture';
import { dim, lit } from '../light';
import { ball, flat, gleam, pipe, slab, soft, vessel } from '../modelled';
import { drawn, pile } from '../pile';
import { line } from '../shapes';
import { fromMap } from './fromMap';

const WOOD = '#a8623a';
const BRASS = '#e8a93a';
const PAPER = '#fff0cf';
const RED = '#d8384a';

export const quill = drawn(
  soft(
    'M24 74 Q14 46 38 24 Q60 4 92 3 Q94 18 86 30 L76 32 L82 38 Q76 50 66 58 L55 57 L59 64 Q46 74 32 76 Z',
    '#2f9fb0',
    0.4,
  ) +
    flat('M30 70 Q46 36 88 7 Q58 14 38 34 Q22 52 26 72 Z', '#9fe6e6', 0.55) +
    line('M16 86 Q40 42 86 8', '#fff6e5', 3.4) +
    soft('M25 66 L34 73 Q24 84 7 94 Q12 78 25 66 Z', BRASS, 0.4),
);

export const inkwell = pile(
  [quill, 63, 34, 70],
  drawn(
    vessel(42, 80, '31 0, 34 7, 33 30, 17 40, 17 46', '#4a55c0', '#241f4a') +
      slab(18, 56, 48, 20, 4, PAPER, 0.12) +
      line('M25 63 H59 M25 69 H48', '#4a55c0', 3.4) +
      gleam('M15 52 V72', 4, 0.5),
  ),
);

const coil = (x: number): string =>
  `<ellipse cx="${x}" cy="48" rx="9" ry="19" fill="#d08f48"/><ellipse cx="${x}" cy="48" rx="5" ry="12" fill="${PAPER}"/><ellipse cx="${x}" cy="48" rx="2.4" ry="6.5" fill="#a8622e"/>`;

/** A rolled sheet with a ribbon and a seal. */
export const scroll = drawn(
  `<g transform="translate(3 3) scale(.94) rotate(-28 48 48)">${[
    slab(4, 29, 88, 38, 8, '#f6cd86', 0.34),
    gleam('M16 35 H80', 4, 0.7),
    coil(91),
    coil(5),
    slab(38, 27, 19, 42, 2, RED),
  ].join('')}</g>` +
    soft('M44 54 L30 92 L42 85 L49 95 L56 58 Z M52 54 L62 92 L69 82 L80 86 L64 52 Z', RED) +
    ball(50, 50, 18, '#b81e38') +
    `<circle cx="50" cy="50" r="11" fill="none" stroke="#ff9a9a" stroke-width="2.6"/>` +
    ball(50, 50, 5, '#ffd04a'),
);

export const book = drawn(
  `<g transform="rotate(-7 48 48)">${[
    slab(15, 6, 68, 84, 6, dim('#7a4fb0', 0.3)),
    slab(19, 76, 64, 11, 3, PAPER, 0.1),
    line('M22 80 H82 M22 84 H82', '#d9b98a', 1.4),
    slab(13, 4, 68, 74, 6, '#7a4fb0'),
    slab(13, 4, 11, 74, 4, dim('#7a4fb0', 0.25)),
    flat('M63 4 H75 Q81 4 81 10 V22 Z M63 78 H75 Q81 78 81 72 V60 Z', BRASS),
    ball(51, 41, 17, BRASS),
    ball(51, 41, 11, '#38b0a8'),
    slab(60, 76, 9, 20, 1, RED),
  ].join('')}</g>`,
);

const volume = (x: number, y: number, width: number, high: number, colour: string): string =>
  slab(x, y, width, high, 4, colour, 0.24) +
  slab(x + width - 14, y + 3, 15, high - 6, 2, PAPER, 0.12) +
  line(`M${x + 9} ${y + 2} V${y + high - 2} M${x + 15} ${y + 2} V${y + high - 2}`, '#ffd670', 2.6);

export const books = pile(
  drawn(
    volume(6, 76, 84, 18, '#d8384a') +
      volume(12, 59, 74, 17, '#2f8fc8') +
      volume(4, 42, 78, 17, '#4fa850') +
      volume(14, 26, 68, 16, '#f0a030'),
  ),
  ['glasses', 46, 16, 54],
);

export const reading = pile(['open-book@lemon', 47, 54, 98], ['magnifying-glass-tilted-left', 56, 38, 76]);

export const lamp = drawn(
  vessel(48, 82, '20 0, 23 4, 12 10, 19 20, 8 34', '#2f8fc8') +
    gleam('M36 56 Q33 62 37 68', 3.4) +
    soft('M30 4 H66 L90 48 Q48 58 6 48 Z', '#ffb83a', 0.34) +
    flat('M41 4 H54 L58 53 H36 Z', '#ffe99a', 0.7) +
    line('M8 47 Q48 57 88 47', '#d8384a', 6) +
    line('M31 5 H65', '#d8384a', 5) +
    line('M76 50 V64', '#8a5236', 2.6) +
    ball(76, 68, 4.6, RED),
);

export const typewriter = drawn(
  slab(24, 2, 48, 44, 2, '#fffaf0', 0.1) +
    line('M31 11 H64 M31 19 H58 M31 27 H64', '#8f7a9a', 3) +
    slab(6, 34, 84, 13, 6, '#4a4458', 0.34) +
    ball(7, 40, 7, BRASS) +
    ball(89, 40, 7, BRASS) +
    soft('M16 44 H80 L93 84 Q94 93 86 93 H10 Q2 93 3 84 Z', '#35a09a') +
    slab(24, 48, 48, 8, 3, dim('#35a09a', 0.45), 0.1) +
    [62, 72, 82]
      .map((y, row) =>
        Array.from({ length: 6 }, (_, i) =>
          ball(18 + i * 12 - row * 1.5 + (row % 2) * 3, y, 4.4, '#fff3d6'),
        ).join(''),
      )
      .join(''),
);

export const globe = pile(
  drawn(
    vessel(48, 82, '26 0, 26 5, 9 12, 6 16', WOOD) +
      line('M68 7 A40 40 0 1 1 20 70', BRASS, 7) +
      line('M68 7 L22 74', BRASS, 5),
  ),
  ['globe-showing-europe-africa', 46, 39, 70],
);

export const telescope = drawn(
  pipe('M50 56 L22 92 M50 56 L78 92 M50 56 V90', WOOD, 7) +
    `<g transform="rotate(-24 48 38)">${[
      slab(60, 22, 30, 30, 4, RED, 0.36),
      slab(30, 26, 32, 23, 3, RED, 0.36),
      slab(4, 29, 28, 16, 4, BRASS, 0.36),
      slab(84, 19, 9, 36, 4, BRASS, 0.36),
      slab(57, 22, 7, 30, 3, BRASS, 0.36),
      gleam('M34 31 H54 M68 29 H80', 3.4),
    ].join('')}</g>` +
    ball(50, 55, 7, BRASS),
);

export const desk = pile(
  [lamp, 24, 26, 50],
  [books, 71, 31, 40],
  drawn(
    slab(6, 58, 27, 36, 3, dim(WOOD, 0.1)) +
      slab(63, 58, 27, 36, 3, dim(WOOD, 0.1)) +
      slab(30, 58, 36, 12, 2, dim(WOOD, 0.3)) +
      [
        [9, 62],
        [9, 77],
        [66, 62],
        [66, 77],
      ]
        .map(
          ([x = 0, y = 0]) => slab(x, y, 21, 13, 2, lit(WOOD, 0.2)) + ball(x + 10.5, y + 6.5, 2.8, '#ffd04a'),
        )
        .join('') +
      slab(1, 49, 94, 11, 4, lit(WOOD, 0.14)) +
      gleam('M7 53 H80', 2.4),
  ),
);

export const armchair = pile([fromMap(furniture.armchair), 48, 48, 102]);

export const tallClock = drawn(
  soft('M22 14 Q34 14 40 3 H56 Q62 14 74 14 V20 H22 Z', lit(WOOD, 0.1)) +
    slab(20, 17, 56, 42, 4, WOOD) +
    slab(27, 57, 42, 28, 1, dim(WOOD, 0.12)) +
    slab(19, 82, 58, 12, 3, WOOD) +
    ball(48, 38, 19, BRASS) +
    `<circle cx="48" cy="38" r="15" fill="#fffaf0"/>` +
    line('M48 27 V38 L56 43', '#5b3a29', 3.4) +
    slab(34, 61, 28, 22, 2, '#4a2f3e', 0.1) +
    line('M48 61 V72', BRASS, 2.6) +
    ball(48, 74, 6.5, '#ffd04a'),
);

const SPINES = ['#d8384a', '#f0a030', '#4fa850', '#2f8fc8', '#7a4fb0', '#fff0cf', '#35a09a'];

const shelf = (y: number, seed: number): string =>
  slab(9, y, 78, 24, 1, dim(WOOD, 0.55), 0.1) +
  Array.from({ length: 10 }, (_, i) => {
    const high = 16 + ((i * 5 + seed * 3) % 4) * 2;
    return slab(11 + i * 7.5, y + 24 - high, 7, high, 1.4, SPINES[(i * 3 + seed) % SPINES.length]!, 0.16);
  }).join('');

export const library = pile(
  drawn(
    slab(3, 4, 90, 88, 4, WOOD) +
      slab(0, 1, 96, 8, 3, lit(WOOD, 0.2)) +
      [11, 38, 65].map((y, i) => shelf(y, i)).join(''),
  ),
  [globe, 22, 68, 44],
  [armchair, 66, 64, 62],
);
