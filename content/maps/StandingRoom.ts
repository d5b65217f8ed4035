import type { MapObject } from './MapDocuments';
import { type Place, TILE } from './mapParts';

/**
 * All people who may stand beside a changing object. The first ones get the best places. Each person has a fixed place
 * within a cell, in cells to the right and to the front. People who were left at one object therefore do not stand at
 * the same spot as others who come later. Children and dogs are smaller.
 */
const people: readonly (readonly [who: string, aside: number, before: number, size?: number])[] = [
  ['mirta', 0, 0],
  ['radko', -0.14, 0.03],
  ['garda', 0.14, 0.03],
  ['zuza', -0.07, 0.14],
  ['yola', 0.07, 0.14, 0.76],
  ['lott', -0.07, -0.14],
  ['deposit', 0.07, -0.14, 0.55],
  ['dorotea', 0, -0.16],
];
/** The places on a cell, to the right of its middle. Two people can share a cell, but not three. */
const SPOTS = [0, -0.28, 0.28];

/** The size of a person on the map. */
const [WIDE, HIGH] = [90, 180];
/** If two people are closer than this, one hides the other. */
const APART = { aside: 84, behind: 130 };

interface Rect {
  readonly left: number;
  readonly right: number;
  readonly low: number;
  readonly top: number;
  /** Things with a larger number are closer to the front. */
  readonly depth: number;
}

const rectOf = ([u, v]: Place, width: number, height: number): Rect => {
  const [x, y] = [(u - v) * TILE, (-(u + v) * TILE) / 2];
  return { left: x - width / 2, right: x + width / 2, low: y, top: y + height, depth: u + v };
};
const personAt = (place: Place, size = 1): Rect => rectOf(place, WIDE, HIGH * size);

const SAMPLES = [1, 3, 5, 7].flatMap((x) => [1, 3, 5, 7, 9].map((y) => [x / 8, y / 10] as const));

/** The object that people look at. */
export interface Sight {
  readonly middle: Place;
  /** The middle of its lower edge. */
  readonly foot: Place;
  /** The size in cells. */
  readonly wide: number;
  readonly deep: number;
}

/** Finds places for people from which they can see an object, and where they are visible themselves. */
export class StandingRoom {
  readonly #things: readonly Rect[];
  readonly #hidden = new Map<string, number>();

  constructor(things: readonly MapObject[]) {
    this.#things = things
      .filter(({ width }) => width > 0)
      .map(({ x, y, width, height }) =>
        rectOf([x / TILE, y / TILE], Math.max(0.8 * width, width - 82), 0.94 * height),
      );
  }

  /** Returns all people, each with a place on one of the free cells. */
  around(sight: Sight, free: readonly Place[]): (readonly [who: string, place: Place])[] {
    const taken: Rect[] = [];
    return people.map(([who, aside, before, size = 1]) => {
      const places = free.flatMap(([u, v]) =>
        SPOTS.map((spot): Place => [u + spot + aside + before, v - spot - aside + before]),
      );
      const costs = places.map((place) => this.#costOf(place, size, sight, taken));
      const best = places[costs.indexOf(Math.min(...costs))]!;
      taken.push(personAt(best));
      return [who, best] as const;
    });
  }

  #costOf(
    place: Place,
    size: number,
    { middle: [u, v], foot, wide, deep }: Sight,
    taken: readonly Rect[],
  ): number {
    const [a, b] = place;
    const [aside, before] = [Math.abs(a - b - u + v), a + b - u - v];
    const hidesThing = a + b > foot[0] + foot[1] && aside < (wide + deep) / 2;
    const { left, low } = personAt(place);
    const isCrowded = taken.some(
      (other) => Math.abs(other.left - left) < APART.aside && Math.abs(other.low - low) < APART.behind,
    );
    return (
      aside +
      Math.abs(before) +
      16 * this.hiddenPart(place, size) +
      (hidesThing ? 6 : 0) +
      (isCrowded ? 12 : 0)
    );
  }

  /** Returns the share of a person at this place that is hidden by things in front. */
  hiddenPart(place: Place, size = 1): number {
    const key = [...place, size].join(' ');
    const known = this.#hidden.get(key);
    if (known !== undefined) return known;
    const { left, low, depth } = personAt(place, size);
    const before = this.#things.filter((thing) => thing.depth > depth && thing.top > low);
    const covered = SAMPLES.filter(([x, y]) => {
      const [px, py] = [left + x * WIDE, low + y * HIGH * size];
      return before.some((thing) => px > thing.left && px < thing.right && py > thing.low && py < thing.top);
    });
    const part = covered.length / SAMPLES.length;
    this.#hidden.set(key, part);
    return part;
  }
}
