import { expect, test } from 'vitest';
import { documents } from '#content/maps/documents';
import type { MapLayer, MapObject, ZoneMap } from '#content/maps/MapDocuments';
import { stops } from '#content/maps/stops';
import { pictureOf } from '#content/maps/testing/pictureOf';
import { silhouettes } from '#content/maps/tilesets';
import { pages } from './readStory';
import type { Task } from './story';

/** Places on a person, from the middle of the feet. */
const BODY = [-30, -10, 10, 30].flatMap((x) => [20, 50, 80, 110, 140].map((y) => ({ x, y })));
const FEET = [-15, 0, 15].map((x) => ({ x, y: 2 }));

const tasks = pages.flatMap((page) => page.tasks);

/** Returns whether an object can be seen right after a task. */
function isThere({ properties: { id, state } = {} }: MapObject, now: Task): boolean {
  const done = tasks.filter((task) => task.object === id && task.id <= now.id);
  return Number(state) === done.length + 1;
}

/** Returns whether somebody stands or sits on a thing, so that their feet are before its picture. */
const isOnThing = (place: string, speaker: string): boolean =>
  Object.values(stops)
    .flat()
    .some(([id, target, , high = 0]) => id === place && target === speaker && high > 0);

/** Returns the share of some places that a picture covers. */
function coveredPart(map: ZoneMap, thing: MapObject, places: readonly { x: number; y: number }[]): number {
  const { gid = 0 } = thing;
  const { covers } = silhouettes.get(pictureOf(map, gid)!)!;
  const side = gid >= 0x80000000 ? -1 : 1;
  return (
    places.filter(({ x, y }) => covers(side * (x - thing.x + thing.y), y + (thing.x + thing.y) / 2)).length /
    places.length
  );
}

const depthOf = ({ x, y, ahead = 0 }: MapObject): number => (x + y) / 2 + ahead;

const standingIn = (layers: readonly MapLayer[]): readonly MapObject[] =>
  layers.flatMap((layer) => {
    if (layer.type === 'group') return standingIn(layer.layers);
    return layer.type === 'objectgroup' && layer.name === 'standing' ? layer.objects : [];
  });

/** Returns the speakers who stand in a thing, or mostly behind things. */
function* badlyPlaced(map: ZoneMap): Iterable<string> {
  const objects = standingIn(map.layers);
  for (const task of tasks) {
    const speakers = new Set([...(task.before ?? []), ...(task.after ?? [])].map(({ speaker }) => speaker));
    for (const speaker of speakers) {
      const one = objects.find(
        ({ properties }) => properties?.id === task.place && properties.target === speaker,
      );
      if (!one) continue;
      const things = objects.filter((thing) => thing.gid && isThere(thing, task));
      const at = (places: typeof BODY) =>
        places.map(({ x, y }) => ({ x: x + one.x - one.y, y: y - (one.x + one.y) / 2 }));
      const isBefore = (thing: MapObject) => depthOf(thing) > depthOf(one);
      const isHidden = things.some((thing) => isBefore(thing) && coveredPart(map, thing, at(BODY)) > 0.5);
      const isInside =
        !isOnThing(task.place, speaker) &&
        things.some((thing) => !isBefore(thing) && coveredPart(map, thing, at(FEET)) === 1);
      if (isHidden || isInside) yield `${speaker} at ${task.place}`;
    }
  }
}

test('nobody talks from inside a thing or from behind it', () => {
  const maps = Object.values(documents).filter((document): document is ZoneMap => 'layers' in document);
  expect(maps.flatMap((map) => [...badlyPlaced(map)])).toEqual([]);
});
