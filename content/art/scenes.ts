import { type Guest, guests } from '../people/cast';
import { standing } from '../people/figures';
import { small } from '../people/strokes';
import { townOutfits } from '../people/townOutfits';
import { dim, gradient, lit } from './light';
import type { Picture } from './Picture';
import { line, rect } from './shapes';

/** Pictures of the story, for what the map cannot show. They have no words: everybody reads them. */

const [WIDTH, HEIGHT] = [600, 360];
const scene = (...layers: string[]): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  svg: `<clipPath id="scene"><rect width="${WIDTH}" height="${HEIGHT}" rx="14"/></clipPath><g clip-path="url(#scene)">${layers.join('')}</g>`,
});

const backdrop = (name: string, ...colours: string[]): string =>
  gradient(name, ...colours) + rect(0, 0, WIDTH, HEIGHT, 0, `url(#${name})`);
const at = (x: number, y: number, scale: number, svg: string): string =>
  `<g transform="translate(${x} ${y}) scale(${scale} ${Math.abs(scale)})">${svg}</g>`;
const glow = (x: number, y: number, r: number, colour = '#ffd27a', strength = 0.85): string =>
  `<radialGradient id="glow${colour.slice(1)}"><stop stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${r}" fill="url(#glow${colour.slice(1)})" opacity="${strength}"/>`;
const stars = (count: number, low: number): string =>
  Array.from({ length: count }, (_, i) => {
    const [x, y] = [(i * 173 + 41) % WIDTH, (i * 97 + 23) % low];
    return `<circle cx="${x}" cy="${y}" r="${1 + (i % 3) * 0.7}" fill="#fff4d8" opacity="${0.5 + (i % 4) * 0.14}"/>`;
  }).join('');
const moon = (x: number, y: number, r: number): string =>
  glow(x, y, r * 3, '#fff1c0', 0.4) + `<circle cx="${x}" cy="${y}" r="${r}" fill="#fff1c0"/>`;

const NIGHT = ['#1d2450', '#3a3f7a', '#6f5f94'] as const;
const WOOD = '#a8683e';

/** A tumbler so clean that it shines. */
const glass = (x: number, y: number): string =>
  `<path d="M${x - 24} ${y - 74} H${x + 24} L${x + 18} ${y} H${x - 18} Z" fill="#e6f7ff" opacity=".8"/><path d="M${x - 15} ${y - 66} L${x - 11} ${y - 12}" stroke="#fff" stroke-width="7" stroke-linecap="round"/>${line(`M${x - 24} ${y - 74} H${x + 24} L${x + 18} ${y} H${x - 18} Z`, '#8fc3dc', 2.5)}`;

const cobweb = (x: number, y: number, size: number): string =>
  line(
    `M${x} ${y} l${size} ${size * 0.2} M${x} ${y} l${size * 0.7} ${size * 0.7} M${x} ${y} l${size * 0.2} ${size} M${x + size * 0.5} ${y + size * 0.1} q${-size * 0.1} ${size * 0.25} ${-size * 0.15} ${size * 0.25} q${-size * 0.15} 0 ${-size * 0.25} ${size * 0.15} M${x + size * 0.85} ${y + size * 0.17} q${-size * 0.2} ${size * 0.4} ${-size * 0.27} ${size * 0.42} q${-size * 0.2} ${size * 0.05} ${-size * 0.41} ${size * 0.26}`,
    '#d8cfe0',
    1.8,
  );

/** Behind the door: dust on everything but two glasses. */
const cleanGlasses = scene(
  backdrop('hall', '#5a4658', '#7d6470'),
  `<path d="M600 0 L600 250 L120 360 L0 360 L0 300 L470 0 Z" fill="#fff1c8" opacity=".32"/>`,
  cobweb(0, 0, 110),
  rect(0, 232, 600, 128, 0, dim(WOOD, 0.2)) + rect(0, 222, 600, 26, 0, lit(WOOD, 0.2)),
  `<ellipse cx="180" cy="236" rx="150" ry="11" fill="#cfc4cc" opacity=".55"/>`,
  small('open-book@sandstone', 176, 150, 200),
  cobweb(92, 100, 54),
  glow(440, 190, 110, '#fff4d0', 0.7),
  glass(404, 234) + glass(468, 236),
  small('sparkles', 506, 146, 44) + small('sparkles', 372, 150, 30),
);

const town = Object.keys(guests) as Guest[];

/** The whole town on tiptoe, each with what they had borrowed. */
const nightReturn = scene(
  backdrop('night', ...NIGHT),
  stars(34, 150) + moon(92, 64, 30),
  `<path d="M0 236 Q160 190 320 214 T600 176 V360 H0 Z" fill="#2f4a5c"/>`,
  at(-10, 92, 1, small('house-with-garden@night', 70, 90, 130)) + glow(66, 190, 46),
  `<path d="M0 292 Q300 250 600 276 V360 H0 Z" fill="#5f587c"/>`,
  ...[10, 8, 2, 6, 4, 0, 11, 1, 9, 5, 7, 3].map((who, i) => {
    const name = town[who]!;
    const [x, y] = [118 + i * 42, 322 + (i % 3) * 13 - (i % 2) * 7];
    return at(x, y, guests[name].size ? 0.56 : 0.74, standing(name, townOutfits[name].carried));
  }),
  `<rect width="600" height="360" fill="#1d2450" opacity=".3"/>`,
  ...[150, 318, 486].map((x) => glow(x, 250, 84, '#ffc463', 0.5)),
);

/** A stamp from a harbour. */
const stamp = (x: number, y: number, turn: number, words: string, colour: string): string =>
  `<g transform="translate(${x} ${y}) rotate(${turn})"><rect x="-31" y="-25" width="62" height="50" fill="#fffaf0" stroke="#fffaf0" stroke-width="5" stroke-dasharray="5 4"/>${rect(-26, -20, 52, 40, 2, colour)}${small(words, 0, 0, 36)}</g>`;

const HARBOURS = [
  [70, 92, 'palm-tree', '#ffd98a'],
  [190, 62, 'camel', '#f7b98a'],
  [300, 118, 'elephant', '#a9d8b0'],
  [424, 64, 'japanese-castle', '#f4a6b4'],
  [532, 134, 'volcano', '#c9b3ec'],
  [420, 214, 'whale', '#9fd4ee'],
  [270, 232, 'ferris-wheel', '#ffe4a0'],
] as const;
const HOME = [128, 286] as const;

/** The parcels make a way round the world, and it leads here. */
const redThread = scene(
  backdrop('paper', '#f4e2bd', '#e4c992'),
  `<path d="M20 150 Q60 40 170 60 Q240 30 250 110 Q200 190 120 180 Q60 200 20 150 Z M300 60 Q420 10 520 60 Q600 90 560 170 Q480 190 440 130 Q360 150 300 60 Z M210 250 Q300 200 380 250 Q420 320 330 330 Q240 330 210 250 Z" fill="#b9cf9a" opacity=".75"/>`,
  ...HARBOURS.map(([x, y, words, colour], i) => stamp(x, y, ((i * 7) % 5) * 4 - 8, words, colour)),
  line(`M${[...HARBOURS.map(([x, y]) => `${x} ${y + 30}`), HOME.join(' ')].join(' L')}`, '#a92c30', 7) +
    line(`M${[...HARBOURS.map(([x, y]) => `${x} ${y + 29}`), HOME.join(' ')].join(' L')}`, '#e8474a', 4),
  ...HARBOURS.map(([x, y]) => small('round-pushpin', x + 5, y + 16, 32)),
  small('house-with-garden', HOME[0] - 30, HOME[1] + 6, 92),
  small('womans-hat', 500, 296, 92, -8),
);

/** Under the rusty clip: the list was meant for one driver. */
const underTheClip = scene(
  backdrop('table', '#8a5a3c', '#6e4630'),
  `<g transform="rotate(-4 300 200)">${rect(112, 18, 380, 400, 8, '#e3d2ac')}${rect(104, 10, 380, 400, 8, '#fffaf0')}${Array.from(
    { length: 6 },
    (_, i) =>
      line(`M170 ${176 + i * 34} H${400 + ((i * 47) % 50)}`, '#b9a58c', 5) +
      line(`M128 ${174 + i * 34} l8 9 l14 -18`, '#3f9a5a', 6),
  ).join(
    '',
  )}<path d="M150 40 q20 -16 34 0 t34 0 t34 0 t34 0" fill="none" stroke="#5a4658" stroke-width="7" stroke-linecap="round"/><rect x="316" y="20" width="146" height="104" rx="12" fill="#d99a5c" opacity=".35"/>${glow(388, 74, 96, '#fff1b8', 0.9)}</g>`,
  at(
    392,
    268,
    1.3,
    `<clipPath id="cap"><rect x="-60" y="-214" width="120" height="58"/></clipPath><g clip-path="url(#cap)">${standing('radko')}</g>`,
  ),
  small('paperclip@bronze', 532, 250, 110, 24),
);

const sea = (y: number, from: string, to: string): string =>
  gradient(`sea${y}`, from, to) +
  rect(0, y, WIDTH, HEIGHT - y, 0, `url(#sea${y})`) +
  Array.from({ length: 9 }, (_, i) =>
    line(`M${(i * 83) % 560} ${y + 16 + ((i * 29) % 90)} q14 -8 28 0 t28 0`, lit(from, 0.4), 2.5),
  ).join('');

/** Somebody leans on the rail of a ferry. */
const atTheRail = (who: string): string =>
  `<path d="M150 236 H640 V330 H190 Z" fill="#fffaf0"/><path d="M164 268 H640 V292 H176 Z" fill="#d9564c"/>${at(360, 254, 1.12, who)}${rect(150, 182, 480, 9, 4, '#8a5a3c')}${[170, 230, 290, 420, 480, 540].map((x) => rect(x, 186, 7, 54, 2, '#b5713f')).join('')}<path d="M150 236 H640 V262 H158 Z" fill="#fffaf0"/>`;

const lemonadeStand = (x: number, y: number): string =>
  rect(x - 42, y - 44, 84, 44, 3, '#fff3dc') +
  rect(x - 36, y - 92, 6, 60, 2, WOOD) +
  rect(x + 30, y - 92, 6, 60, 2, WOOD) +
  [0, 1, 2, 3, 4]
    .map((i) => rect(x - 50 + i * 20, y - 104, 20, 28, 8, i % 2 === 0 ? '#ffd93b' : '#fffaf0'))
    .join('') +
  small('lemon', x, y - 22, 40);

/** A queue, two lemonades, and a rail that left. */
const theRailLeft = scene(
  backdrop('noon', '#8fd3f2', '#dff4fb'),
  small('cloud', 470, 58, 96) + small('cloud', 250, 40, 60),
  sea(230, '#4fb0d8', '#2f7fb0'),
  rect(0, 232, 112, 128, 0, '#a8683e') + rect(0, 222, 118, 16, 3, '#c98a54'),
  lemonadeStand(52, 222),
  atTheRail(standing('radko', small('tropical-drink', -4, -4, 44) + small('tropical-drink', 26, -4, 44))),
  small('closed-umbrella@night', 470, 206, 70, 12),
  line('M150 330 q-40 10 -70 4 M170 346 q-50 10 -96 2', '#fff', 4),
);

/** What a ship sees at night, and the next ship, and the one after. */
const lampFromTheSea = scene(
  backdrop('late', '#151b40', '#2d3670', '#5a5590'),
  stars(40, 160),
  `<path d="M0 214 Q60 120 150 116 Q230 118 300 214 Z" fill="#24304e"/>`,
  `<path d="M146 96 L620 6 L620 150 Z" fill="#ffe9a8" opacity=".42"/><path d="M146 96 L-40 40 L-40 128 Z" fill="#ffe9a8" opacity=".3"/>`,
  small('house@night', 146, 128, 66) + glow(146, 94, 60, '#fff1b8', 1),
  sea(212, '#2c4a7c', '#16244c'),
  ...(
    [
      [330, 214, 46],
      [424, 236, 66],
      [536, 276, 104],
    ] as const
  ).map(([x, y, size]) => small('passenger-ship@night', x, y, size) + glow(x, y - size * 0.34, size * 0.62)),
  rect(0, 318, 600, 42, 0, '#4a3038') + rect(0, 286, 600, 9, 4, '#7a5040'),
  ...[40, 160, 280, 400, 520].map((x) => rect(x, 290, 8, 34, 2, '#7a5040')),
  at(226, 346, 0.82, standing('captain')),
  glow(226, 220, 70, '#ffc463', 0.45),
);

/** The post has landed in the cake. */
const postcard = scene(
  backdrop('feast', '#2b2f60', '#6f5f94'),
  ...[60, 170, 280, 390, 500].map((x, i) => glow(x, 34 + (i % 2) * 12, 44, '#ffc463', 0.9)),
  line('M0 20 Q150 60 300 30 T600 24', '#fff3dc', 2.5),
  rect(0, 286, 600, 74, 0, '#fffaf0') + rect(0, 286, 600, 12, 0, '#f48fb1'),
  small('birthday-cake', 230, 214, 230),
  `<g transform="translate(378 150) rotate(16)">${rect(-112, -70, 224, 146, 6, '#d9c2a6')}${rect(-116, -76, 224, 146, 6, '#fffaf0')}${small('womans-hat', -64, -14, 84)}${line('M6 -70 V64', '#d9c2a6', 3)}${line('M20 0 H92 M20 20 H84 M20 40 H92', '#8a7a8c', 5)}${stamp(72, -42, 4, 'house-with-garden', '#a9d8b0')}</g>`,
  small('airplane', 532, 58, 70, -20),
);

/** She comes in by the six o'clock ferry, and leans on the rail with both elbows. */
const theRailComes = scene(
  backdrop('evening', '#f7a98a', '#ffe0b0'),
  glow(88, 150, 120, '#fff1c0', 0.9),
  sea(230, '#d98a84', '#6f5f94'),
  atTheRail(standing('dorotea', small('package', 4, 22, 58))),
  small('dove', 110, 70, 54) + small('dove', 214, 44, 40),
);

/** They are only looking at the sea. */
const fiveMinutes = scene(
  backdrop('rain', '#7f97b4', '#c9d6de'),
  sea(196, '#6f9ab4', '#4a708c'),
  `<path d="M0 262 Q200 226 420 262 T600 270 V360 H0 Z" fill="#78ad62"/><path d="M240 360 Q250 290 150 250 H220 Q340 290 372 360 Z" fill="#e4d3b0"/>`,
  at(258, 334, 0.98, standing('radko')) + at(330, 338, 0.98, standing('dorotea')),
  `<g transform="translate(292 120)">${line('M0 0 V108', '#a86a3c', 7)}<path d="M-124 8 Q-112 -78 0 -82 Q112 -78 124 8 Q92 -14 62 8 Q32 -14 0 8 Q-32 -14 -62 8 Q-92 -14 -124 8 Z" fill="#40364c"/><path d="M-62 8 Q-52 -60 0 -82 Q52 -60 62 8" fill="none" stroke="#6d5f80" stroke-width="3"/></g>`,
  at(522, 340, -0.8, standing('mirta')),
  Array.from({ length: 46 }, (_, i) =>
    line(`M${(i * 67) % 620} ${(i * 53) % 340} l-6 20`, '#eef8ff', 2),
  ).join(''),
);

export const scenes = {
  'clean-glasses': cleanGlasses,
  'night-return': nightReturn,
  'red-thread': redThread,
  'under-the-clip': underTheClip,
  'the-rail-left': theRailLeft,
  'lamp-from-the-sea': lampFromTheSea,
  postcard,
  'the-rail-comes': theRailComes,
  'five-minutes': fiveMinutes,
} satisfies Record<string, Picture>;
