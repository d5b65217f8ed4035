import { palette, type Colour } from '../palette';
import type { Picture } from './Picture';

/** Each face colour with the darker one of its edge. */
export const EDGES = {
  green: 'greenDark',
  orange: 'orangeDark',
  blue: 'blueDark',
  red: 'redDark',
  gold: 'goldDark',
  purple: 'purpleDark',
  grey: 'greyDark',
  wood: 'woodDark',
  cream: 'caramel',
  sand: 'caramel',
  white: 'caramel',
} as const satisfies Partial<Record<Colour, Colour>>;

export type Face = keyof typeof EDGES;

export const faceColours = (face: Face): { face: string; edge: string } => ({
  face: palette[face],
  edge: palette[EDGES[face]],
});

export const rect = (
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number,
  fill: string,
): string => `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;

/** A soft brown shadow below whatever is inside. */
export const shadowed = (svg: string, { drop = 2, blur = 2, strength = 0.35 } = {}): string =>
  `<filter id="shadow" x="-.2" y="-.2" width="1.4" height="1.4"><feDropShadow dx="0" dy="${drop}" stdDeviation="${blur}" flood-color="${palette.ink}" flood-opacity="${strength}"/></filter><g filter="url(#shadow)">${svg}</g>`;

export const line = (path: string, colour: string, width: number): string =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

/** Other pictures on top of a first one, each at its place and scale. */
export function onTop(
  base: Picture,
  ...tops: { picture: Picture; x: number; y: number; scale: number }[]
): Picture {
  const drawn = tops.map(
    ({ picture, x, y, scale }) => `<g transform="translate(${x} ${y}) scale(${scale})">${picture.svg}</g>`,
  );
  return { ...base, svg: base.svg + drawn.join('') };
}
