import { expect, test } from 'vitest';
import { type Area, backToFront } from './backToFront';
import { documents } from './documents';
import type { MapLayer, MapObject, ObjectGroup, ZoneMap } from './MapDocuments';
import { TILE } from './mapParts';
import { pictureOf } from './testing/pictureOf';

const person = (x: number, y: number): Area => ({ x, y, wide: 0, deep: 0 });
const table: Area = { x: 0, y: 0, wide: 4, deep: 1 };

test.each<[string, behind: Area, front: Area]>([
  ['a person before the far end of a long table', table, person(0.2, 1.3)],
  ['a person beyond its near end', person(3.8, -0.3), table],
  ['a person whose arm reaches over its corner', table, person(4.3, 0.1)],
  [
    'a low wall before a thing that fills its cell',
    { x: 0, y: 0, wide: 1, deep: 1 },
    { ...table, y: 1, deep: 0 },
  ],
])('%s', (_, behind, front) => {
  for (const areas of [
    [behind, front],
    [front, behind],
  ])
    expect(backToFront(areas, (area) => area)).toEqual([behind, front]);
});

/** Things with a larger number are drawn above others. */
const depthOf = ({ x, y, ahead = 0 }: MapObject): number => (x + y) / 2 + ahead;

/** Returns the people who are drawn on the wrong side of a wall. */
function* misplaced(map: ZoneMap, { objects }: ObjectGroup): Iterable<string> {
  const people = objects.filter(
    ({ properties }) => properties?.target && !['task', 'camera'].includes(properties.target),
  );
  for (const wall of objects) {
    const [, side] = /\/(bright|shady)-/.exec(pictureOf(map, wall.gid) ?? '') ?? [];
    if (!side) continue;
    for (const one of people) {
      // Walls are one cell long. Their pictures end at the lower one of their ends.
      const [aside, down] = [one.x - one.y - wall.x + wall.y, one.x + one.y - wall.x - wall.y];
      if (Math.abs(aside) > TILE / 2) continue;
      const isBefore = down > (side === 'bright' ? aside : -aside) - TILE / 2;
      if (isBefore !== depthOf(one) > depthOf(wall)) yield `${map.name}: ${one.name}, ${wall.name}`;
    }
  }
}

const groupsOf = (layers: readonly MapLayer[]): ObjectGroup[] =>
  layers.flatMap((layer) =>
    layer.type === 'group' ? groupsOf(layer.layers) : layer.type === 'objectgroup' ? layer : [],
  );

test('no wall hides anybody who stands before it', () => {
  const maps = Object.values(documents).filter((document): document is ZoneMap => 'layers' in document);
  const found = maps.flatMap((map) => groupsOf(map.layers).flatMap((group) => [...misplaced(map, group)]));
  expect(found).toEqual([]);
});
