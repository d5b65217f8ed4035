import { area, small } from '../../people/strokes';
import { facade } from '../iso/facade';
import { dice } from '../iso/solids';
import { gradient, lit } from '../light';
import type { Picture } from '../Picture';
import { line, rect } from '../shapes';

/**
 * The parts that several pictures of the story share. The pictures contain no words, so that they need no translation.
 */

export const [WIDTH, HEIGHT] = [600, 360];

export const scene = (...layers: string[]): Picture => ({
  width: WIDTH,
  height: HEIGHT,
  svg: `<clipPath id="scene"><rect width="${WIDTH}" height="${HEIGHT}" rx="14"/></clipPath><g clip-path="url(#scene)">${layers.join('')}</g>`,
});

export const backdrop = (...colours: string[]): string =>
  gradient('backdrop', ...colours) + rect(0, 0, WIDTH, HEIGHT, 0, 'url(#backdrop)');

export const at = (x: number, y: number, scale: number, svg: string, turn = 0): string =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale} ${Math.abs(scale)})">${svg}</g>`;

export const glow = (x: number, y: number, r: number, colour = '#ffd27a', strength = 0.85): string =>
  `<radialGradient id="glow${colour.slice(1)}"><stop stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient><circle cx="${x}" cy="${y}" r="${r}" fill="url(#glow${colour.slice(1)})" opacity="${strength}"/>`;

export const stars = (count: number, low: number): string => {
  const roll = dice(count);
  return Array.from(
    { length: count },
    () =>
      `<circle cx="${(roll() * WIDTH).toFixed()}" cy="${(roll() * low).toFixed()}" r="${(0.9 + roll() * 1.6).toFixed(1)}" fill="#fff4d8" opacity="${(0.5 + roll() * 0.5).toFixed(1)}"/>`,
  ).join('');
};

export const moon = (x: number, y: number, r: number): string =>
  glow(x, y, r * 3, '#fff1c0', 0.4) + `<circle cx="${x}" cy="${y}" r="${r}" fill="#fff1c0"/>`;

export const sea = (y: number, from: string, to: string): string =>
  gradient('sea', from, to) +
  rect(0, y, WIDTH, HEIGHT - y, 0, 'url(#sea)') +
  Array.from({ length: 14 }, (_, i) => {
    const depth = ((i * 29) % 90) / 90;
    const wide = 10 + depth * 22;
    return line(
      `M${(i * 83) % 580} ${y + 10 + depth * 90} q${wide / 2} ${-wide / 4} ${wide} 0 t${wide} 0`,
      lit(from, 0.4),
      1.5 + depth * 1.5,
    );
  }).join('');

/** Adds a coloured shade and a light rim on one side. `x` and `y` point away from the light. */
export const inLight = (
  svg: string,
  shade: string,
  rim: string,
  [x, y]: readonly [number, number] = [4, 4],
): string => {
  const id = `light${shade.slice(1)}${rim.slice(1)}${x}${y}`.replaceAll(/[.-]/g, '_');
  return `<filter id="${id}" x="-.1" y="-.1" width="1.2" height="1.2" color-interpolation-filters="sRGB"><feFlood flood-color="${shade}"/><feBlend mode="multiply" in2="SourceGraphic"/><feComposite operator="in" in2="SourceAlpha" result="toned"/><feOffset in="SourceAlpha" dx="${x}" dy="${y}"/><feComposite operator="out" in="SourceAlpha"/><feGaussianBlur stdDeviation="1.6" result="edge"/><feFlood flood-color="${rim}"/><feComposite operator="in" in2="edge"/><feComposite operator="in" in2="SourceAlpha" result="rim"/><feMerge><feMergeNode in="toned"/><feMergeNode in="rim"/></feMerge></filter><g filter="url(#${id})">${svg}</g>`;
};

/** An arm from below up to the wrist, and its hand. With a negative size, the hand is mirrored. */
export const arm = (
  from: readonly [number, number],
  to: readonly [number, number],
  colour: string,
  hand: string,
  size = 74,
): string => {
  const [x, y] = [to[0] - from[0], to[1] - from[1]];
  const turn = (Math.atan2(x, -y) * 180) / Math.PI;
  const long = Math.hypot(x, y);
  const wide = Math.abs(size) * 0.36;
  return at(
    ...from,
    1,
    area(`M${-wide * 1.15} 6 L${-wide * 0.82} ${-long} H${wide * 0.82} L${wide * 1.15} 6 Z`, colour) +
      small(hand, 0, -long - wide, size) +
      area(
        `M${-wide} ${-long - 3} Q0 ${-long - 9} ${wide} ${-long - 3} V${-long + 9} Q0 ${-long + 3} ${-wide} ${-long + 9} Z`,
        lit(colour, 0.3),
      ),
    turn,
  );
};

/** A lantern that hangs from its ring. */
export const lantern = (x: number, y: number, size: number): string =>
  at(
    x,
    y,
    size,
    line('M-20 22 Q0 -22 20 22', '#4a3a4a', 5) +
      area('M-26 22 H26 L20 12 H-20 Z', '#5a4658') +
      '<rect x="-21" y="22" width="42" height="54" rx="5" fill="#fff1b0"/><path d="M0 32 Q16 52 0 68 Q-16 52 0 32 Z" fill="#ff9c3a"/>' +
      line('M-21 22 V76 M21 22 V76', '#5a4658', 5) +
      area('M-27 74 H27 V84 H-27 Z', '#5a4658'),
  );

/** The positions of the windows in the drawing of the house. */
const WINDOWS = [
  [230, 296],
  [292, 326],
  [359, 360],
  [482, 351],
  [485, 239],
] as const;

/** The house with its doorstep at a place. With `isLit`, there is light in its windows. */
export const house = (x: number, y: number, wide: number, isLit = false): string =>
  at(
    x,
    y,
    wide / facade.width,
    `<g transform="translate(-360 -440)">${isLit ? inLight(facade.svg, '#a8a0d0', '#ffe9a8', [0, 5]) : facade.svg}${isLit ? WINDOWS.map(([left, top]) => glow(left, top, 46, '#ffd27a', 1)).join('') : ''}</g>`,
  );
