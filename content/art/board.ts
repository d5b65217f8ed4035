import { palette } from '../palette';
import type { Picture } from './Picture';
import { line, rect, shadowed } from './shapes';

const SIZE = 96;
const square = (svg: string): Picture => ({ width: SIZE, height: SIZE, svg });

/** The two grounds of the checkerboard; they meet without a seam. */
export const cell = (shade: 'light' | 'dark'): Picture =>
  square(rect(0, 0, SIZE, SIZE, 0, shade === 'light' ? '#fdf0d8' : '#f3dfba'));

/** The wooden frame around the board. */
export const boardFrame: Picture = {
  width: 96,
  height: 96,
  svg: shadowed(
    rect(4, 3, 88, 88, 24, palette.woodDark) +
      rect(4, 3, 88, 84, 24, palette.wood) +
      rect(14, 13, 68, 66, 14, palette.woodDark),
  ),
  slice: 36,
};

/** The four brackets around the selected item. */
export const selection: Picture = square(
  ['', 'rotate(90 48 48)', 'rotate(180 48 48)', 'rotate(270 48 48)']
    .map(
      (turn) =>
        `<g transform="${turn}">${line('M7 27 V17 Q7 7 17 7 H27', palette.white, 9)}${line('M7 27 V17 Q7 7 17 7 H27', palette.orange, 5)}</g>`,
    )
    .join(''),
);

/** A cobweb spun from one corner; `corner` counts clockwise from the upper left. */
const corner = (turns: number, reach = 1): string => {
  const far = [0, 22.5, 45, 67.5, 90].map((degrees) => {
    const angle = (degrees * Math.PI) / 180;
    return [Math.cos(angle), Math.sin(angle)] as const;
  });
  const at = ([x, y]: readonly [number, number], r: number): string =>
    `${(x * r).toFixed(1)} ${(y * r).toFixed(1)}`;
  const spokes = far.map((point) => `M0 0 L${at(point, 74 * reach)}`).join(' ');
  const rings = [24, 42, 60].map((r) =>
    far
      .map((point, i) => {
        const before = far[i - 1];
        if (!before) return `M${at(point, r * reach)}`;
        const middle = [(point[0] + before[0]) / 2, (point[1] + before[1]) / 2] as const;
        return `Q${at(middle, r * reach * 0.84)} ${at(point, r * reach)}`;
      })
      .join(' '),
  );
  const threads = [spokes, ...rings].join(' ');
  return `<g transform="rotate(${turns * 90} 48 48) translate(3 3)">${line(threads, palette.white, 2.6)}</g>`;
};

/** The cobweb over an item that has to be merged free. */
export const web: Picture = square(
  shadowed(rect(1, 1, 94, 94, 12, 'rgba(255,255,255,.22)') + corner(0, 1.25) + corner(2, 0.55), {
    drop: 1,
    blur: 0.8,
  }),
);

/** Small cobwebs on boxes, by the box's own number. */
export const boxWebs: Picture[] = [[0], [1], [2], [3], [0, 2]].map((corners) =>
  square(shadowed(corners.map((turns) => corner(turns, 0.8)).join(''), { drop: 1, blur: 0.8 })),
);

export const bubble: Picture = square(
  `<radialGradient id="bubble"><stop offset=".55" stop-color="#bfeaff" stop-opacity=".12"/><stop offset=".88" stop-color="#8fd4f7" stop-opacity=".5"/><stop offset="1" stop-color="#e9c8ff" stop-opacity=".9"/></radialGradient><circle cx="48" cy="48" r="46" fill="url(#bubble)"/>${line('M17 38 Q22 21 38 15', 'rgba(255,255,255,.9)', 6)}<circle cx="74" cy="70" r="4" fill="rgba(255,255,255,.8)"/>`,
);

export const cloud: Picture = square(
  shadowed(
    `<g fill="${palette.white}"><circle cx="28" cy="54" r="22"/><circle cx="52" cy="38" r="27"/><circle cx="72" cy="56" r="20"/>${rect(18, 46, 66, 31, 15, palette.white)}</g>`,
  ),
);

/** An arrow that shows where a delivery wants its parts. */
export const arrow: Picture = {
  width: 56,
  height: 64,
  svg: shadowed(
    `<path d="M20 6 H36 V30 H50 L28 56 L6 30 H20 Z" fill="${palette.green}" stroke="${palette.white}" stroke-width="4" stroke-linejoin="round"/>`,
  ),
};

export const check: Picture = {
  width: 40,
  height: 40,
  svg: shadowed(
    `<circle cx="20" cy="19" r="17" fill="${palette.white}"/><circle cx="20" cy="19" r="14" fill="${palette.green}"/>${line('M13 20 L18 25 L27 14', palette.white, 5)}`,
    { drop: 1, blur: 1 },
  ),
};

export const lock: Picture = {
  width: 48,
  height: 56,
  svg: shadowed(
    `${line('M14 26 V18 Q14 7 24 7 Q34 7 34 18 V26', palette.greyDark, 6)}${rect(6, 23, 36, 28, 8, palette.goldDark)}${rect(6, 23, 36, 25, 8, palette.gold)}<circle cx="24" cy="34" r="4" fill="${palette.ink}"/>${rect(22.3, 34, 3.4, 9, 1.5, palette.ink)}`,
    { drop: 1, blur: 1 },
  ),
};

/** A puff of dust: eight clouds that fly apart and thin out. */
export const puff: Picture[] = Array.from({ length: 8 }, (_, frame) => {
  const time = (frame + 1) / 8;
  const clouds = Array.from({ length: 8 }, (_, i) => {
    const angle = (i / 8) * 2 * Math.PI + 0.3;
    const away = 10 + 28 * Math.sqrt(time);
    const radius = (i % 2 ? 13 : 9) * (1.1 - time * 0.9);
    return `<circle cx="${(48 + Math.cos(angle) * away).toFixed(1)}" cy="${(48 + Math.sin(angle) * away).toFixed(1)}" r="${radius.toFixed(1)}"/>`;
  });
  return square(`<g fill="${palette.cream}" opacity="${(1 - time * 0.6).toFixed(2)}">${clouds.join('')}</g>`);
});
