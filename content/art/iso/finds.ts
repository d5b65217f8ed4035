import { onFloor, roundShadow } from './flat';
import * as m from './materials';
import { at, type Point, turned } from './solids';
import { litterOf, type Thing } from './Thing';

const blanket = (colour: string): string =>
  onFloor(
    0.48,
    0.48,
    `<rect x="-43" y="-41" width="88" height="88" rx="6" fill="#4a2f4e" opacity=".28"/><rect x="-45" y="-45" width="88" height="88" rx="6" fill="#fffaf0"/>${[-36, -12, 12, 30].map((x) => `<path d="M${x} -45 V43 M-45 ${x} H43" stroke="${colour}" stroke-width="10" opacity=".55"/>`).join('')}`,
  );

const stump = (x: number, y: number): string =>
  roundShadow(x, y, 0.3) + turned(x, y, 0, '30 0, 24 8, 23 34', '#a06a44', '#e8c08c');

const tent = ([x, y]: Point): string =>
  `<g transform="translate(${x} ${y})" stroke-linejoin="round" stroke-width="3"><path d="M-10 -66 L44 -52 L58 -2 L16 14 Z" fill="#e2685a" stroke="#e2685a"/><path d="M-10 -66 L16 14 L-54 2 Z" fill="#f7a083" stroke="#f7a083"/><path d="M-10 -58 L4 10 L-24 5 Z" fill="#5a3248"/><path d="M-10 -58 L-24 5 L-38 3 Z" fill="#ffd9a8"/><path d="M-10 -66 V-78" stroke="#a06a44"/><path d="M-10 -78 L8 -73 L-10 -68 Z" fill="#ffd04a"/></g>`;

/** Animals and lost things in the woods, so that there is something to find on each screen full of trees. */
export const finds: Readonly<Record<string, Thing>> = {
  deer: litterOf(1, 1, 0.95, () => roundShadow(0.5, 0.5, 0.34) + m.small('deer', 0.52, 0.52, 0, 104)),
  tent: litterOf(
    1,
    1,
    0.85,
    () =>
      roundShadow(0.46, 0.46, 0.5) +
      tent(at(0.42, 0.42)) +
      m.small('hiking-boot', 0.62, 0.94, 0, 26) +
      m.small('hiking-boot', 0.76, 0.96, 0, 26),
  ),
  kite: litterOf(
    1,
    1,
    0.95,
    () =>
      roundShadow(0.5, 0.5, 0.42) +
      m.foliage(at(0.5, 0.5, 0.3), 44, 31, '#5fb54a', null, 21) +
      m.small('kite', 0.46, 0.46, 0.2, 78),
  ),
  owl: litterOf(
    1,
    1,
    0.95,
    () => stump(0.5, 0.5) + m.small('owl', 0.5, 0.5, 0.36, 54) + m.small('books', 0.74, 0.86, 0, 34),
  ),
  picnic: litterOf(
    1,
    1,
    0.7,
    () =>
      blanket('#ee7f63') +
      m.small('teddy-bear', 0.3, 0.3, 0, 56) +
      m.small('honey-pot', 0.68, 0.36, 0, 32) +
      m.small('teacup-without-handle', 0.44, 0.78, 0, 24),
  ),
  hedgehog: litterOf(
    1,
    1,
    0.5,
    () =>
      roundShadow(0.5, 0.5, 0.3) +
      m.small('hedgehog', 0.5, 0.5, 0, 62) +
      m.small('red-apple', 0.36, 0.36, 0.36, 24) +
      m.small('mushroom', 0.9, 0.5, 0, 34) +
      m.small('mushroom', 0.86, 0.72, 0, 24),
  ),
  rabbits: litterOf(
    1,
    1,
    0.6,
    () =>
      roundShadow(0.36, 0.4, 0.26) +
      m.small('rabbit', 0.36, 0.4, 0, 60) +
      roundShadow(0.72, 0.66, 0.16) +
      m.small('rabbit', 0.76, 0.7, 0, 36) +
      m.small('carrot', 0.36, 0.86, 0, 30),
  ),
  frog: litterOf(
    1,
    1,
    0.5,
    () =>
      onFloor(
        0.5,
        0.5,
        '<ellipse rx="46" ry="42" fill="#4f9ac4"/><ellipse cx="-2" cy="-2" rx="40" ry="36" fill="#8fd6f5"/>',
      ) +
      m.small('lotus', 0.34, 0.56, 0, 36) +
      m.small('frog', 0.6, 0.5, 0, 42) +
      m.small('crown', 0.6, 0.5, 0.42, 20),
  ),
};
