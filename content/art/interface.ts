import { palette } from '../palette';
import { emoji } from './emoji';
import type { Picture } from './Picture';
import { faceColours, line, rect, shadowed, type Face } from './shapes';

const shine = (x: number, y: number, width: number, height: number): string =>
  rect(x, y, width, height, height / 2, 'rgba(255,255,255,.4)');

/** A thick button with a lower lip; stretches both ways. */
export function button(face: Face): Picture {
  const colours = faceColours(face);
  const svg = [
    rect(4, 3, 88, 82, 26, colours.edge),
    rect(4, 3, 88, 73, 26, colours.face),
    shine(24, 9, 48, 7),
  ].join('');
  return { width: 96, height: 92, svg: shadowed(svg), slice: { left: 32, right: 32, top: 32, bottom: 40 } };
}

const roundFace = (face: Face): string => {
  const colours = faceColours(face);
  return `<circle cx="36" cy="37" r="32" fill="${colours.edge}"/><circle cx="36" cy="34" r="31" fill="${colours.face}"/>`;
};

/** The small round button with one sign on it. */
export const roundButton = (face: Face, sign: string): Picture => ({
  width: 72,
  height: 76,
  svg: shadowed(roundFace(face) + `<g transform="translate(0 -2)">${sign}</g>`),
});

/** White signs for buttons, drawn in a square of 72. */
export const signs = {
  close: line('M24 24 L48 48 M48 24 L24 48', palette.white, 9),
  back: line('M42 22 L28 36 L42 50', palette.white, 9),
  next: line('M30 22 L44 36 L30 50', palette.white, 9),
  plus: line('M36 21 V51 M21 36 H51', palette.white, 9),
  check: line('M21 37 L32 48 L51 25', palette.white, 9),
  info: line('M36 34 V50', palette.white, 9) + `<circle cx="36" cy="21" r="5.5" fill="${palette.white}"/>`,
  menu: line('M22 25 H50 M22 36 H50 M22 47 H50', palette.white, 7),
  play: `<path d="M28 21 L52 36 L28 51 Z" fill="${palette.white}" stroke="${palette.white}" stroke-width="5" stroke-linejoin="round"/>`,
};

export const sign = (drawing: string): Picture => ({ width: 72, height: 72, svg: drawing });

/** The body of windows: cream with a caramel rim. */
export const panel: Picture = {
  width: 128,
  height: 128,
  svg: shadowed(
    rect(6, 5, 116, 114, 36, palette.wood) +
      rect(6, 5, 116, 109, 36, palette.caramel) +
      rect(13, 12, 102, 95, 29, palette.cream),
    { drop: 3, blur: 2.5 },
  ),
  slice: 48,
};

/** A sunken area inside a window. */
export const inset: Picture = {
  width: 64,
  height: 64,
  svg: rect(0, 0, 64, 64, 22, palette.caramel) + rect(0, 3, 64, 61, 21, palette.sand),
  slice: 26,
};

/** A raised card inside a window. */
export const card = (face: Face): Picture => {
  const colours = faceColours(face);
  return {
    width: 72,
    height: 76,
    svg: shadowed(rect(4, 3, 64, 66, 20, colours.edge) + rect(4, 3, 64, 62, 20, colours.face)),
    slice: { left: 28, right: 28, top: 28, bottom: 34 },
  };
};

/** The ribbon that carries a window's title; its tails keep their shape. */
export const ribbon = (face: Face): Picture => {
  const { face: front, edge } = faceColours(face);
  const tail = `<path d="M2 24 H40 V86 H2 L16 55 Z" fill="${edge}"/>`;
  return {
    width: 176,
    height: 92,
    svg: shadowed(
      `${tail}<g transform="matrix(-1 0 0 1 176 0)">${tail}</g>` +
        rect(22, 6, 132, 72, 16, edge) +
        rect(22, 5, 132, 67, 16, front) +
        shine(40, 11, 96, 6),
    ),
    slice: { left: 60, right: 60, top: 30, bottom: 40 },
  };
};

/** The dark groove of a progress bar. */
export const barBack: Picture = {
  width: 48,
  height: 32,
  svg: rect(0, 0, 48, 32, 16, palette.woodDark) + rect(3, 3, 42, 26, 13, palette.ink),
  slice: { left: 18, right: 18, top: 15, bottom: 15 },
};

/** What fills it. */
export const barFill = (face: Face): Picture => {
  const colours = faceColours(face);
  return {
    width: 40,
    height: 24,
    svg: rect(0, 0, 40, 24, 12, colours.edge) + rect(0, 0, 40, 21, 10.5, colours.face) + shine(9, 4, 22, 4),
    slice: { left: 14, right: 14, top: 11, bottom: 11 },
  };
};

/** A round mark for numbers and exclamations. */
export const badge = (face: Face): Picture => {
  const colours = faceColours(face);
  return {
    width: 44,
    height: 46,
    svg: shadowed(
      `<circle cx="22" cy="21" r="19" fill="${palette.white}"/><circle cx="22" cy="21" r="15.5" fill="${colours.edge}"/><circle cx="22" cy="20" r="14.5" fill="${colours.face}"/>`,
      { drop: 1.5, blur: 1.2 },
    ),
    slice: { left: 21, right: 21, top: 21, bottom: 23 },
  };
};

/** The pill behind a counter of coins or energy. */
export const counter: Picture = {
  width: 72,
  height: 56,
  svg: shadowed(rect(4, 3, 64, 46, 23, palette.caramel) + rect(7, 6, 58, 40, 20, palette.cream), {
    drop: 1.5,
  }),
  slice: { left: 30, right: 30, top: 26, bottom: 28 },
};

/** The speech bubble of dialogues; the tail is a picture of its own. */
export const speech: Picture = {
  width: 80,
  height: 80,
  svg: shadowed(rect(5, 4, 70, 68, 26, palette.white)),
  slice: 34,
};
export const speechTail: Picture = {
  width: 40,
  height: 32,
  svg: `<path d="M2 0 H38 Q30 20 8 30 Q14 14 2 0 Z" fill="${palette.white}"/>`,
};

export const tab = (face: Face): Picture => {
  const colours = faceColours(face);
  return {
    width: 80,
    height: 72,
    svg: `<path d="M3 72 V26 Q3 4 25 4 H55 Q77 4 77 26 V72 Z" fill="${colours.edge}"/><path d="M7 72 V28 Q7 8 27 8 H53 Q73 8 73 28 V72 Z" fill="${colours.face}"/>`,
    slice: { left: 32, right: 32, top: 32, bottom: 8 },
  };
};

export const toggle = (on: boolean): Picture => ({
  width: 104,
  height: 60,
  svg:
    rect(2, 4, 100, 50, 25, on ? palette.greenDark : palette.greyDark) +
    rect(2, 7, 100, 47, 23.5, on ? palette.green : palette.grey) +
    shadowed(`<circle cx="${on ? 76 : 28}" cy="29" r="24" fill="${palette.white}"/>`),
});

/** A plain white dot of ground: dims, rulers and everything that only needs a colour. */
export const white: Picture = { width: 8, height: 8, svg: rect(0, 0, 8, 8, 0, palette.white), slice: 2 };

const radial = (id: string, colour: string, stops: [number, number][]): string =>
  `<radialGradient id="${id}">${stops.map(([at, opacity]) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${opacity}"/>`).join('')}</radialGradient>`;

/** A soft round light, tinted by its user. */
export const glow: Picture = {
  width: 96,
  height: 96,
  svg:
    radial('glow', palette.white, [
      [0, 0.95],
      [0.45, 0.5],
      [1, 0],
    ]) + '<circle cx="48" cy="48" r="48" fill="url(#glow)"/>',
};

/** Turning rays behind rewards. */
export const rays: Picture = {
  width: 192,
  height: 192,
  svg:
    radial('rays', palette.white, [
      [0, 0.9],
      [1, 0],
    ]) +
    Array.from(
      { length: 12 },
      (_, i) => `<path d="M96 96 L83 0 H109 Z" fill="url(#rays)" transform="rotate(${i * 30} 96 96)"/>`,
    ).join(''),
};

export const star = (face: Face): Picture => {
  const colours = faceColours(face);
  const path =
    'M36 6 Q39 4 41 9 L47 23 L62 25 Q69 26 64 31 L53 42 L56 57 Q57 64 51 61 L36 53 L21 61 Q15 64 16 57 L19 42 L8 31 Q3 26 10 25 L25 23 L31 9 Q33 4 36 6 Z';
  return {
    width: 72,
    height: 70,
    svg: shadowed(
      `<path d="${path}" fill="${colours.edge}" transform="translate(0 3)"/><path d="${path}" fill="${colours.face}"/>`,
    ),
  };
};

/** Twelve fading dots in a circle: somebody is waiting. */
export const spinner: Picture = {
  width: 72,
  height: 72,
  svg: Array.from(
    { length: 10 },
    (_, i) =>
      `<circle cx="36" cy="9" r="6" fill="${palette.white}" opacity="${0.1 + i * 0.1}" transform="rotate(${i * 36} 36 36)"/>`,
  ).join(''),
};

export const icon = (words: string, size = 72): Picture => emoji(words, size);
