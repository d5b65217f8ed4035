import { line } from '../shapes';
import { at } from './stage';

const SIDES = 'M-43 -128 L-33 -4 Q0 8 33 -4 L43 -128';

/** One of the two glasses from the story. Its foot is at 0, 0. */
const glass = (inside = ''): string =>
  `<ellipse cy="1" rx="46" ry="10" fill="#5a3a2c" opacity=".4"/><path d="${SIDES} Z" fill="#e6f7ff" opacity=".5"/>${inside}<path d="M-35 -20 L-33 -4 Q0 8 33 -4 L35 -20 Q0 -9 -35 -20 Z" fill="#fff" opacity=".85"/><ellipse cy="-128" rx="43" ry="10" fill="#fff" opacity=".4"/>` +
  line(`${SIDES} a43 10 0 0 0 -86 0 a43 10 0 0 0 86 0`, '#fff', 3.5) +
  line('M-28 -108 L-22 -34', '#fff', 9) +
  line('M30 -104 L27 -70', '#fff', 5);

/** A glass that shines. */
export const cleanGlass = (x: number, y: number, size = 1): string => at(x, y, size, glass());

export const lemonade = (x: number, y: number, size: number, turn = 0): string =>
  at(
    x,
    y,
    size,
    line('M6 -40 L26 -168 L52 -178', '#e8474a', 9) +
      glass(
        '<path d="M-40 -98 L-33 -4 Q0 8 33 -4 L40 -98 Q0 -88 -40 -98 Z" fill="#ffd93b" opacity=".9"/><ellipse cy="-98" rx="40" ry="8" fill="#fff0a0"/>',
      ) +
      `<circle cx="-38" cy="-128" r="25" fill="#f5c21f"/><circle cx="-38" cy="-128" r="20" fill="#fff6c0"/><circle cx="-38" cy="-128" r="16.5" fill="#ffdf4a"/>` +
      line('M-38 -144 V-112 M-54 -128 H-22 M-49 -139 L-27 -117 M-27 -139 L-49 -117', '#fff6c0', 2.5),
    turn,
  );
