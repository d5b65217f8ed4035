import { type Area, isBehind } from './backToFront';
import { type Place, TILE } from './mapParts';
import { silhouettes } from './tilesets';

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

/** The parts of a person that should be visible. Most of them belong to the face. */
const SAMPLES = [1, 3, 5, 7].flatMap((x) => [1, 3, 5, 6, 7, 8].map((y) => [x / 8 - 0.5, y / 10] as const));

/** A place in units of the map, where y points up. */
interface Spot {
  readonly x: number;
  readonly y: number;
}

const spotAt = ([u, v]: Place): Spot => ({ x: (u - v) * TILE, y: (-(u + v) * TILE) / 2 });

function bodyAt(place: Place, size: number): Spot[] {
  const { x, y } = spotAt(place);
  return SAMPLES.map(([aside, up]) => ({ x: x + aside * WIDE, y: y + up * HIGH * size }));
}

/** One look of a thing that can hide people, and that people can hide. */
export interface Obstacle {
  readonly id: string;
  /** The name of its picture. */
  readonly picture: string;
  readonly isMirrored: boolean;
  /** The middle of the picture's lower edge. */
  readonly end: Place;
  readonly area: Area;
  /** The first and the last day on which it is there. */
  readonly since: number;
  readonly until: number;
}

function covers({ picture, isMirrored, end }: Obstacle, { x, y }: Spot): boolean {
  const foot = spotAt(end);
  const aside = x - foot.x;
  return silhouettes.get(picture)!.covers(isMirrored ? -aside : aside, y - foot.y);
}

const pointAt = ([x, y]: Place): Area => ({ x, y, wide: 0, deep: 0 });

/** The object that people look at. */
export interface Sight {
  readonly id: string;
  readonly middle: Place;
}

/** Finds places for people from which they can see an object, and where they are visible themselves. */
export class StandingRoom {
  readonly #hidden = new Map<string, number>();

  constructor(readonly obstacles: readonly Obstacle[]) {}

  /** Returns all people without a fixed place, each with one on the free cells. */
  around(
    sight: Sight,
    free: readonly Place[],
    fixed: ReadonlyMap<string, Place>,
  ): (readonly [who: string, place: Place])[] {
    const [u, v] = sight.middle;
    const looks = this.obstacles.filter(
      ({ id, area: { x, y, wide, deep } }) =>
        id === sight.id && x < u && u < x + wide && y < v && v < y + deep,
    );
    const taken = [...fixed.values()].map(spotAt);
    const others = people.filter(([who]) => !fixed.has(who));
    return others.map(([who, aside, before, size = 1]) => {
      const places = free.flatMap(([u, v]) =>
        SPOTS.map((spot): Place => [u + spot + aside + before, v - spot - aside + before]),
      );
      const costs = places.map((place) => {
        const [a, b] = place;
        const { x, y } = spotAt(place);
        const isCrowded = taken.some(
          (other) => Math.abs(other.x - x) < APART.aside && Math.abs(other.y - y) < APART.behind,
        );
        return (
          Math.abs(a - b - u + v) +
          Math.abs(a + b - u - v) +
          16 * this.hiddenPart(place, size) +
          16 * Math.max(0, ...looks.map((look) => this.#coveredPart(look, place, size))) +
          (isCrowded ? 12 : 0)
        );
      });
      const best = places[costs.indexOf(Math.min(...costs))]!;
      taken.push(spotAt(best));
      return [who, best] as const;
    });
  }

  /** Returns the share of a person at this place that is hidden by things in front. */
  hiddenPart(place: Place, size = 1): number {
    const key = [...place, size].join(' ');
    const known = this.#hidden.get(key);
    if (known !== undefined) return known;
    const before = this.obstacles.filter(({ area }) => isBehind(pointAt(place), area));
    const hidden = bodyAt(place, size).filter((spot) => before.some((thing) => covers(thing, spot)));
    const part = hidden.length / SAMPLES.length;
    this.#hidden.set(key, part);
    return part;
  }

  /** Returns the share of a thing that is hidden by a person at this place. */
  #coveredPart(thing: Obstacle, place: Place, size: number): number {
    if (!isBehind(thing.area, pointAt(place))) return 0;
    const covered = bodyAt(place, size).filter((spot) => covers(thing, spot));
    const area = (covered.length / SAMPLES.length) * WIDE * HIGH * size;
    return area / silhouettes.get(thing.picture)!.size;
  }
}
