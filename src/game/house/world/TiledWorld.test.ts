import { expect, test, vi } from 'vitest';
import type { MapLayer, MapObject, WorldMap, ZoneMap } from '#content/maps/MapDocuments';
import { EventEmitter } from '#core/events/EventEmitter';
import { engine } from '#engine/engine';
import type { Node } from '#engine/nodes/Node';
import { testRoot } from '#engine/testing/world';
import { settle } from '#system/testing/settle';
import type { MapState } from '../modules/MapMetaModule';
import { TaskMetaModule } from '../modules/TaskMetaModule';
import { TiledWorldPresenter } from '../presenters/TiledWorldPresenter';
import { stateBuilders } from '../states/stateBuilders';
import { TiledMapManager } from '../states/TiledMapManager';
import { StateEntityResolver } from './StateEntityResolver';
import { TiledWorld } from './TiledWorld';
import { WorldNodes } from './WorldNodes';

const SIZE = { width: 4, height: 4, tilewidth: 256, tileheight: 128 };
const zone = (name: string, layers: readonly MapLayer[]): ZoneMap => ({
  type: 'map',
  name,
  ...SIZE,
  layers,
  tilesets: [],
});
const things = (...objects: readonly MapObject[]): MapLayer => ({
  type: 'objectgroup',
  name: 'things',
  objects,
});
const thing = (name: string, fields: Partial<MapObject> = {}): MapObject => ({
  type: '',
  name,
  x: 0,
  y: 0,
  width: 0,
  height: 0,
  ...fields,
});

const [woods, cellar] = [
  { id: 'day_9', state: 1 },
  { id: 'day_9', state: 2 },
];
const later = { class: 'Object', visible: false, properties: { id: 'gate', state: 2 } };

/** A lane with a gate, and a cellar that is covered by woods until the ninth day. */
const documents: Record<string, WorldMap | ZoneMap> = {
  world: {
    type: 'world',
    maps: [
      { fileName: 'lane', x: 0, y: 0, class: 'Map' },
      { fileName: 'cellar', x: 0, y: 0, class: 'Map', visible: false, properties: cellar },
      { fileName: 'woods', x: 0, y: 0, class: 'Map', properties: woods },
    ],
  },
  lane: zone('lane', [things(thing('new gate', later), thing('sign', { ahead: 1 }))]),
  cellar: zone('cellar', [
    {
      type: 'group',
      name: 'day_9',
      class: 'Group',
      visible: false,
      properties: cellar,
      layers: [things(thing('stairs'))],
    },
  ]),
  woods: { ...zone('woods', [things(thing('tree'))]), class: 'Map', properties: woods },
};

/** Creates a map and lets the test set the player's progress. */
async function openWorld() {
  const root = testRoot();
  const mapManager = new TiledMapManager(stateBuilders(() => ({ offset: { x: 0, y: 0 }, scale: 1 })));
  const within: { reach: MapState } = { reach: {} };
  const loadDocument = vi.fn(async (path: string) => documents[path]);
  const world = new TiledWorld({
    loader: { loadDocument: loadDocument as never, loadTexture: vi.fn() },
    resolver: new StateEntityResolver([{ get: () => ({}) }, { get: () => within.reach }]),
    nodes: new WorldNodes(root, mapManager),
  });
  await world.load();
  /** Returns the names of all visible nodes. */
  const seen = () => namesOf(root, ({ activeInHierarchy }) => activeInHierarchy);
  const built = () => namesOf(root, () => true);
  return { root, world, mapManager, within, loadDocument, seen, built };
}

/** Creates the presenter through which the scene uses the map. */
function present(world: TiledWorld) {
  const [events, onUpdate] = [new EventEmitter(), vi.fn()];
  return { presenter: new TiledWorldPresenter({ world, events, onUpdate }), events, onUpdate };
}

const namesOf = (node: Node, isCounted: (node: Node) => boolean): string[] =>
  node.children.flatMap((child) => [
    ...(isCounted(child) && child.children.length === 0 ? [child.name] : []),
    ...namesOf(child, isCounted),
  ]);

test('an update loads and adds only the parts that are needed now', async () => {
  const { world, within, loadDocument, built } = await openWorld();
  expect(built()).toEqual(['sign', 'tree']);
  loadDocument.mockClear();
  within.reach = { gate: 2 };
  await world.update();
  expect(built()).toEqual(['sign', 'new gate', 'tree']);
  await world.update();
  expect([built().length, loadDocument.mock.calls]).toEqual([3, []]);
});

test('a thing that is built later than those in front of it is drawn behind them', async () => {
  const { world, within, root } = await openWorld();
  within.reach = { gate: 2 };
  await world.update();
  const drawn = root.child('lane/things').drawnChildren();
  expect(drawn.map(({ name }) => name)).toEqual(['new gate', 'sign']);
});

test('a zone is built invisibly before its day; then it replaces the woods', async () => {
  const { world, mapManager, within, built, seen } = await openWorld();
  within.reach = { day_9: 2 };
  await world.update();
  expect([built().sort(), seen()]).toEqual([
    ['sign', 'stairs', 'tree'],
    ['sign', 'tree'],
  ]);
  const change = mapManager.change({ day_9: 2 });
  for (let i = 0; i < 10; i++) await engine.step(0.05);
  await change;
  expect(seen()).toEqual(['sign', 'stairs']);
});

test.each([
  ['before the map opens, the pictures of the next place are loaded, too', undefined, 2],
  ['on the map, only those in sight delay new parts', new WorldNodes(testRoot(), { addEntity() {} }), 1],
])('%s', async (_, nodes, total) => {
  const place = (id: string): MapLayer =>
    things(thing(id, { class: 'Point', point: true, properties: { id, target: 'task' } }));
  const far: Record<string, WorldMap | ZoneMap> = {
    world: {
      type: 'world',
      maps: ['lane', 'pier', 'meadow'].map((fileName, i) => ({ fileName, x: 9000 * i, y: 0, class: 'Map' })),
    },
    ...Object.fromEntries(['lane', 'pier', 'meadow'].map((name) => [name, zone(name, [place(name)])])),
  };
  const world = new TiledWorld({
    loader: { loadDocument: (async (path: string) => far[path]) as never, loadTexture: vi.fn() },
    resolver: new StateEntityResolver([]),
    getView: () => ({ path: 'lane', target: 'task' }),
    getGoal: () => ({ path: 'pier', target: 'task' }),
    ...(nodes && { nodes }),
  });
  const onProgress = vi.fn();
  await world.load(onProgress);
  expect(onProgress).toHaveBeenLastCalledWith(total, total);
});

test('the map gets the parts for tasks that come while it is being loaded', async () => {
  const { world, within, loadDocument, built } = await openWorld();
  const { presenter, events } = present(world);
  let arrive = () => {};
  loadDocument.mockImplementation(async (path) => {
    if (path === 'lane') await new Promise<void>((resolve) => (arrive = resolve));
    return documents[path];
  });
  const opening = presenter.init();
  await settle();
  within.reach = { gate: 2 };
  events.announce(TaskMetaModule.EVENT_OPEN_TASKS);
  arrive();
  await opening;
  await settle();
  expect(built()).toContain('new gate');
});

test('parts that are loaded only after the player has left the map are not built', async () => {
  const { world, within, built } = await openWorld();
  const { presenter, onUpdate } = present(world);
  within.reach = { gate: 2, day_9: 2 };
  const update = presenter.update();
  presenter.release();
  await update;
  expect([built(), onUpdate.mock.calls]).toEqual([['sign', 'tree'], []]);
});
