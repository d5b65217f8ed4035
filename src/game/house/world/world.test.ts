import { expect, test } from 'vitest';
import type { MapObject, Properties, ZoneEntry, ZoneMap } from '#content/maps/MapDocuments';
import type { MapState } from '../modules/MapMetaModule';
import { distancesFrom } from './distancesFrom';
import { entitiesBelow } from './entities';
import { stayOnMap } from './land';
import { StateEntityResolver } from './StateEntityResolver';
import { TiledMap } from './TiledMap';

const entry = { fileName: 'zone_1', x: 6656, y: 3328 };
const zone = (layers: ZoneMap['layers']): ZoneMap => ({
  type: 'map',
  width: 13,
  height: 15,
  tilewidth: 256,
  tileheight: 128,
  layers,
  tilesets: [],
});

test('a zone is placed by its corner, with y pointing up, and its objects relative to its middle', () => {
  const map = new TiledMap({ entry, data: zone([]), loader: null as never });
  expect([map.position, map.contentSize]).toEqual([
    { x: 8448, y: -4224 },
    { width: 3584, height: 1792 },
  ]);
  expect(map.isometricPosition({ x: 1280, y: 640 })).toEqual({ x: 768, y: -64 });
  expect(map.isometricPosition({ x: 0, y: 0 })).toEqual({ x: 128, y: 896 });
});

test('a zone near the place where the player looks is visible, others are further away', () => {
  const places: MapObject = { type: '', name: 'taxi', x: 0, y: 0, width: 0, height: 0, point: true };
  const point = { ...places, class: 'Point', properties: { id: 'lane', target: 'taxi' } };
  const lane = zone([{ type: 'objectgroup', name: 'places', objects: [point] }]);
  const [here, there] = [entry, { ...entry, x: entry.x + 9000 }].map(
    (at) => new TiledMap({ entry: at, data: at === entry ? lane : zone([]), loader: null as never }),
  );
  const distances = distancesFrom([here!, there!], { path: 'lane', target: 'taxi' });
  expect([distances.get(here!)! <= 0, distances.get(there!)! > 0]).toEqual([true, true]);
  expect(distancesFrom([here!, there!], { path: 'nowhere' }).size).toBe(0);
});

const visible = true;
const later = { visible: false };
const CASES: [string, Partial<ZoneEntry>, now: number | undefined, next: number | undefined, boolean][] = [
  ['scenery is there', {}, 3, 3, true],
  ['hidden scenery is not', { ...later, class: 'Object' }, 1, 1, false],
  ['a first look without a known state', object({ state: 1 }, visible), undefined, undefined, true],
  ['a first look whose task is open', object({ state: 1 }, visible), undefined, 2, true],
  ['a first look that has gone', object({ state: 1 }, visible), 2, undefined, false],
  ['a first look that never goes', object({ state: 1, onStateExit: '' }, visible), 9, 9, true],
  ['a look until its state', object({ state: 3, onStateEnter: '' }, visible), 2, 2, true],
  ['a later look out of reach', object({ state: 2 }), undefined, undefined, false],
  ['a later look of an open task', object({ state: 2 }), undefined, 2, true],
  ['a later look whose state is written as text', object({ state: '2' }), undefined, 2, true],
  ['a later look that is seen now', object({ state: 2 }), 2, undefined, true],
  ['a later look that has gone', object({ state: 2 }), 3, undefined, false],
  ['a later look that stays', object({ state: 2, onStateExit: '' }), 3, undefined, true],
  ['a later look that never comes', object({ state: 2, onStateEnter: '' }), 2, 2, false],
];

function object(properties: Properties, isVisible = false): Partial<ZoneEntry> {
  return { class: 'Object', visible: isVisible, properties: { id: 'gate', ...properties } };
}

test.each(CASES)('%s', (_, part, now, next, isBuilt) => {
  const states = (gate: number | undefined) => ({
    get: (): MapState => (gate === undefined ? {} : { gate }),
  });
  const accepts = new StateEntityResolver([states(now), states(next)]).resolve();
  expect(accepts({ ...entry, ...part })).toBe(isBuilt);
});

test('everything inside a refused part is refused, too', () => {
  const thing = (name: string): MapObject => ({ type: '', name, x: 0, y: 0, width: 0, height: 0 });
  const map = zone([
    {
      type: 'group',
      name: 'tomorrow',
      layers: [{ type: 'objectgroup', name: 'things', objects: [thing('bath')] }],
    },
    { type: 'objectgroup', name: 'today', objects: [thing('gate'), thing('sign')] },
  ]);
  const records = entitiesBelow(map, ({ ...part }) => !('name' in part) || part.name !== 'tomorrow');
  expect([...records].map(({ entity, index }) => `${entity.name} ${index}`)).toEqual([
    'today 1',
    'gate 0',
    'sign 1',
  ]);
});

test.each([
  [
    { x: 900, y: -400 },
    { x: 900, y: -400 },
  ],
  // The corners of the rectangle are outside of the map.
  [
    { x: 2000, y: 0 },
    { x: 1465, y: -267.5 },
  ],
])('the camera at %j shows the map around %j', (point, seen) => {
  expect(stayOnMap({ width: 2000, height: 1000 }, point)).toEqual(seen);
});
