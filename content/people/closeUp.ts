import { dim } from '../art/light';
import type { Picture } from '../art/Picture';
import { line } from '../art/shapes';
import { cast, type Guest, guests, type Person } from './cast';
import { skinColour } from './clothes';
import { dog } from './dog';
import { type Eye, eyePair, eyes, irises, openMouths, shutMouths } from './face';
import { behindHead, headgear, onFace } from './headgear';
import { turnedHeadOf } from './headOf';
import { GRID } from './measures';
import { wardrobe } from './wardrobe';

/** The expression of a face in a picture. */
export interface Mood {
  /** How far the face looks to the right, from -3 to 3. */
  turn?: number;
  /** The tilt in degrees. */
  tilt?: number;
  eyes?: Eye | 'joy';
  /** How much the brows are raised, and how far their outer ends are lowered. */
  brows?: readonly [up: number, slope: number];
  mouth?: keyof typeof openMouths | keyof ReturnType<typeof shutMouths>;
}

/** Makes the names of clips and gradients unique, since several people can be in one picture. */
const named = (name: string, svg: string): string => svg.replaceAll(/(id="|url\(#)/g, `$1${name}-`);

const around = ({ width, height, svg }: Picture, x: number, y: number, turn = 0, side = 1): string =>
  `<g transform="translate(${x * GRID} ${y * GRID}) rotate(${turn}) scale(${side} 1) translate(${-width / 2} ${-height / 2})">${svg}</g>`;
const onGrid = (...layers: string[]): string =>
  `<g transform="scale(${GRID}) translate(-16 0)">${layers.join('')}</g>`;

/** Joins chest and head at the neck, which is at 0, 0. */
const put = (chest: string, tilt: number, ...head: string[]): string =>
  `<g transform="translate(-160 -17)">${chest}</g><g transform="rotate(${tilt}) translate(0 -175)">${head.join('')}</g>`;

/** Returns head and shoulders as in a portrait, but with a face that can look in any direction. */
export function closeUp(
  name: keyof typeof cast | Guest,
  { turn = 0, tilt = 0, eyes: look = {}, brows: [up, slope] = [0, 0], mouth = 'smile' }: Mood = {},
  changes: Partial<Person> = {},
): string {
  const person: Person = { ...{ ...cast, ...guests }[name], ...changes };
  const { head, skin, hair, iris, hasLashes = false, behind = 'none', hat = 'none' } = person;
  const nose = `<ellipse cx="${16 - turn * 0.75}" cy="20.3" rx="1.5" ry="1.2" fill="${dim(skinColour(skin), 0.14)}"/>`;
  const brow = (side: 1 | -1): string =>
    `<g transform="translate(${16 + side * 4.45} ${13.6 - up}) scale(${-side} 1) rotate(${-slope})">${line('M-2.1 .5 Q-.1 -1 2.1 .1', hair, 1.2)}</g>`;
  return named(
    name,
    put(
      wardrobe[name].svg,
      tilt,
      onGrid(behindHead[behind], turnedHeadOf(head, turn > 0 ? 'right' : 'left')),
      `<g transform="translate(${turn * GRID} 0)">`,
      onGrid(nose, brow(-1), brow(1)),
      around(look === 'joy' ? eyes(iris, hasLashes).joy : eyePair(look, irises[iris], hasLashes), 0, 17.3),
      around({ ...shutMouths(skin), ...openMouths }[mouth], 0, person.mouth ?? 24),
      onGrid(onFace[person.onFace ?? 'none']),
      '</g>',
      onGrid(headgear[hat]),
    ),
  );
}

interface DogMood {
  look?: keyof typeof dog;
  mouth?: keyof typeof dog;
  tilt?: number;
  /** How far the ears are raised, in degrees. */
  ears?: number;
}

/** Returns the dog in the same way. */
export const dogUp = ({ look = 'open', mouth = 'smile', tilt = 0, ears = 0 }: DogMood): string =>
  named(
    'dog',
    put(
      dog.bust.svg,
      tilt,
      around(dog.head, 0, 16) + around(dog[look], 0, 13.2) + around(dog[mouth], 0, 22.4),
      around(dog.ear, -7, 5, ears) + around(dog.ear, 7, 5, -ears, -1),
    ),
  );
