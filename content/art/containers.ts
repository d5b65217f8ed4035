import { palette } from '../palette';
import { emoji } from './emoji';
import type { Picture } from './Picture';
import { faceColours, line, onTop, rect, type Face } from './shapes';

const SIZE = 96;

interface ChestLook {
  face: Face;
  trim: Face;
  open?: boolean;
}

/** A treasure chest; an open one glows from inside. */
export function chest({ face, trim, open = false }: ChestLook): Picture {
  const wood = faceColours(face);
  const metal = faceColours(trim);
  const band = (x: number, y: number, height: number): string => rect(x, y, 9, height, 2, metal.face);
  const body = [
    rect(8, 48, 80, 38, 7, wood.edge),
    rect(8, 48, 80, 33, 7, wood.face),
    band(19, 48, 36),
    band(68, 48, 36),
    rect(8, 46, 80, 7, 3, metal.edge),
    rect(8, 45, 80, 6, 3, metal.face),
  ];
  const lock = [rect(39, 42, 18, 20, 5, metal.edge), rect(39, 42, 18, 17, 5, metal.face)];
  const keyhole = `<circle cx="48" cy="49" r="3" fill="${palette.ink}"/>${rect(46.7, 49, 2.6, 7, 1, palette.ink)}`;
  const lid = open
    ? [
        `<path d="M10 30 Q10 8 28 8 H68 Q86 8 86 30 Z" fill="${wood.edge}"/>`,
        `<path d="M15 30 Q16 14 30 14 H66 Q80 14 81 30 Z" fill="${palette.ink}" opacity=".45"/>`,
        `<path d="M10 30 H86 L82 47 H14 Z" fill="${palette.ink}"/>`,
        `<ellipse cx="48" cy="44" rx="33" ry="12" fill="${palette.gold}"/>`,
        `<ellipse cx="48" cy="42" rx="22" ry="8" fill="${palette.cream}"/>`,
      ]
    : [
        `<path d="M8 48 V36 Q8 12 32 12 H64 Q88 12 88 36 V48 Z" fill="${wood.face}"/>`,
        `<path d="M14 30 Q17 17 32 17 H64 Q79 17 82 30" fill="none" stroke="#fff" stroke-opacity=".35" stroke-width="4" stroke-linecap="round"/>`,
        `<path d="M19 48 V17 Q23 13 28 12.3 V48 Z M68 48 V12.3 Q73 13 77 17 V48 Z" fill="${metal.face}"/>`,
      ];
  return { width: SIZE, height: SIZE, svg: [...lid, ...body, ...(open ? [] : [...lock, keyhole])].join('') };
}

/** A gift crate that says by its badge what is inside. */
export function crate(face: Face, badge: string): Picture {
  const { face: front, edge } = faceColours(face);
  const box = [
    rect(9, 20, 78, 68, 9, edge),
    rect(9, 20, 78, 62, 9, front),
    rect(5, 14, 86, 20, 7, edge),
    rect(5, 12, 86, 18, 7, front),
    line('M13 17 H83', 'rgba(255,255,255,.45)', 3),
    `<circle cx="48" cy="56" r="25" fill="${palette.cream}"/>`,
  ].join('');
  return onTop({ width: SIZE, height: SIZE, svg: box }, { picture: emoji(badge), x: 26, y: 34, scale: 0.46 });
}

/** The closed boxes that cover the board at the beginning, in three looks. */
export function boardBox(look: 0 | 1 | 2): Picture {
  const [light, plank, dark] = (
    [
      ['#e8b985', '#d9a26a', '#b97f4a'],
      ['#dcae7c', '#cb9460', '#a87142'],
      ['#f0c896', '#e2b079', '#c08a55'],
    ] as const
  )[look];
  const corner = (x: number, y: number): string =>
    `<circle cx="${x}" cy="${y}" r="2.6" fill="${palette.woodDark}"/>`;
  const fronts = [
    line('M24 24 L72 72 M72 24 L24 72', dark, 13) + line('M24 24 L72 72 M72 24 L24 72', light, 9),
    line('M36 18 V76 M60 18 V76', dark, 2.5) + rect(10, 40, 76, 15, 2, dark) + rect(10, 40, 76, 12, 2, light),
    line('M14 36 H82 M14 58 H82', dark, 2.5) + rect(40, 12, 16, 70, 2, dark) + rect(40, 12, 13, 70, 2, light),
  ];
  const svg = [
    rect(5, 6, 86, 86, 12, palette.woodDark),
    rect(5, 5, 86, 82, 12, dark),
    rect(8, 7, 80, 76, 10, light),
    rect(16, 15, 64, 60, 5, plank),
    fronts[look],
    ...[corner(14, 13), corner(82, 13), corner(14, 77), corner(82, 77)],
  ];
  return { width: SIZE, height: SIZE, svg: svg.join('') };
}
