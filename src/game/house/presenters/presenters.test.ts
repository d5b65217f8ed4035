import { expect, test, vi } from 'vitest';
import { EventEmitter } from '#core/events/EventEmitter';
import { engine } from '#engine/engine';
import type { Vec2 } from '#engine/geometry';
import { child, testRoot } from '#engine/testing/world';
import { ScenarioRun } from '#framework/scenarios/ScenarioRun';
import { describeTarget } from '#framework/scenarios/TargetResolver';
import { BackdropController } from '#framework/ui/backdrop/BackdropController';
import { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import { currentMapState, reachableMapState } from '../mapStates';
import type { TaskMarkManager } from '../marks/TaskMarkManager';
import { TaskMarkPresenter } from '../marks/TaskMarkPresenter';
import { ObjectMetaModule } from '../modules/ObjectMetaModule';
import { TaskMetaModule } from '../modules/TaskMetaModule';
import { TiledMapManager } from '../states/TiledMapManager';
import { AdventureTask } from '../tasks/AdventureTask';
import type { Place } from './MapPlaces';
import { ObjectPresenter } from './ObjectPresenter';
import { type ScenarioPart, TaskScenarioPresenter } from './TaskScenarioPresenter';

const { EVENT_COMPLETE_TASK, EVENT_OPEN_TASKS } = TaskMetaModule;

test('the map is ready for the open tasks and, one task before the end of a day, for the next day', () => {
  const task = new AdventureTask({ id: 1, entities: [{ entityId: 'gate', entityState: 3 }] });
  const progress = (completedCount: number) => ({
    tasks: {
      getTaskState: () => ({ day: 2, totalCount: 4, completedCount, rewards: [] }),
      getTasks: () => [task],
    },
    map: { getState: () => ({ fountain: 1, day_2: 5 }) },
  });
  expect(currentMapState(progress(3))).toEqual({ day_1: 2, day_2: 5, fountain: 1 });
  expect(reachableMapState(progress(3))).toEqual({ day_1: 2, day_2: 2, gate: 3, day_3: 2 });
  expect(reachableMapState(progress(2))).not.toHaveProperty('day_3');
});

/** Opens a presenter that plays these parts after a task, with a screen that counts its locks. */
async function openScenario(parts: readonly ScenarioPart[], createNews = (): readonly ScenarioPart[] => []) {
  const events = new EventEmitter();
  const backdrop = new BackdropManager();
  const canvas = child(testRoot(), 'Canvas');
  backdrop.setController(child(canvas, 'backdrop').addComponent(BackdropController, { target: canvas }));
  const presenter = new TaskScenarioPresenter({
    events,
    createRun: () => new ScenarioRun(backdrop),
    createWelcome: () => [],
    createNews,
    createScenario: () => parts,
  });
  await presenter.init();
  const complete = () => events.emit(EVENT_COMPLETE_TASK, {});
  return { events, presenter, backdrop, complete, completed: complete() };
}

test('after a task everything is played to its end, even if some parts fail', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const marks = vi.fn();
  const { backdrop, completed } = await openScenario([
    ['story', () => Promise.reject(new Error('no sheet'))],
    ['marks', marks],
  ]);
  expect(backdrop.isEnabled).toBe(true);
  await completed;
  expect([marks.mock.calls.length, warn.mock.calls.length, backdrop.isEnabled]).toEqual([1, 1, false]);
});

test('the story of a task waits for the story before it', async () => {
  const told: string[] = [];
  const { complete, backdrop } = await openScenario([
    ['talk', async () => void told.push('begin')],
    ['talk', async () => void told.push('end')],
  ]);
  await complete();
  expect(told).toEqual(['begin', 'end', 'begin', 'end']);
  expect(backdrop.isEnabled).toBe(false);
});

test('when tasks are loaded late, the day begins only once, after the story that is playing', async () => {
  const told: string[] = [];
  const day: ScenarioPart = ['day', async () => void told.push('day')];
  const { events, completed } = await openScenario([['talk', async () => void told.push('talk')]], () =>
    told.includes('day') ? [] : [day],
  );
  await Promise.all([completed, events.emit(EVENT_OPEN_TASKS), events.emit(EVENT_OPEN_TASKS)]);
  expect(told).toEqual(['talk', 'day']);
});

async function openMarks() {
  const events = new EventEmitter();
  const marks = { events, add() {}, clear() {}, setScale: vi.fn(), hide: vi.fn(), show: vi.fn() };
  const camera = { zoomRatio: 1, setWorldPosition: async () => {} };
  const presenter = new TaskMarkPresenter({
    marks: marks as unknown as TaskMarkManager,
    tasks: { events, getFilteredTasks: () => [], getTasks: () => [] },
    actionManager: { run: async () => {} },
    camera,
  });
  await presenter.init();
  return { presenter, marks, camera };
}

test('a story that begins before the scene is visible hides the marks until its end', async () => {
  const { presenter, marks } = await openMarks();
  await presenter.hide();
  await presenter.run();
  expect(marks.show).not.toHaveBeenCalled();
  await presenter.show();
  marks.show.mockClear();
  await presenter.run();
  expect(marks.show).toHaveBeenCalled();
});

test('marks keep their size on the screen at every zoom', async () => {
  const { presenter, marks, camera } = await openMarks();
  camera.zoomRatio = 2.5;
  presenter.handle();
  expect(marks.setScale.mock.calls).toEqual([[1], [0.4]]);
});

test('a player who leaves the scene does not have to wait for the story', async () => {
  const { presenter, completed } = await openScenario([['talk', () => new Promise(() => {})]]);
  presenter.release();
  await completed;
});

/** Creates a map with three places and one person, and two nodes outside of it. */
async function openMap(objects?: ObjectMetaModule) {
  const root = testRoot();
  const things = [
    child(root, 'sign', { x: 10, y: 20, width: 100, height: 40, anchorX: 0, anchorY: 0 }),
    child(root, 'lamp', { x: 200, y: 60, width: 30, height: 30 }),
  ];
  const mapManager = new TiledMapManager({});
  for (const [id, x] of [
    ['gate', 100],
    ['bench', 300],
    ['post', 340],
  ] as const) {
    const node = child(root, id, { x, y: 50.5 });
    mapManager.addEntity(node, {
      type: '',
      x: 0,
      y: 0,
      width: 0,
      height: 0,
      class: 'Point',
      properties: { id, target: 'mirta' },
    });
  }
  const point = (path: string) => ({ path, target: 'mirta' });
  const presenter = new ObjectPresenter({
    parent: root,
    mapManager,
    objects: objects ?? {
      getObjects: () => ({ mirta: { point: point('gate'), rotate: point('bench') }, camera: {} }),
    },
    create: (key) => child(null, key),
    load: async () => {},
    findTarget: (target) => (describeTarget(target) === 'widgets' ? things : []),
  });
  await presenter.init();
  return { presenter, point, mapManager, mirta: presenter.get('mirta')! };
}

test.each<[what: string, place: Place, position: Vec2 | null]>([
  ['a point of the map', { path: 'bench', target: 'mirta' }, { x: 300, y: 50.5 }],
  ['no point that is not on the map', { path: 'bench', target: 'zuza' }, null],
  ['a person', 'mirta', { x: 100, y: 50.5 }],
  ['a person whom a page names', { written: 'mirta' }, { x: 100, y: 50.5 }],
  ['the middle of other targets of steps', 'widgets', { x: 130, y: 50 }],
])('the camera and people find %s', async (_, place, position) => {
  const { presenter } = await openMap();
  expect(presenter.places.getPosition(place)).toEqual(position);
});

test('people are at the same places as before, and look in the same direction', async () => {
  const { presenter, mirta } = await openMap();
  expect([mirta.parent?.name, mirta.toWorld(), mirta.scaleX]).toEqual(['gate', { x: 100, y: 50.5 }, -1]);
  expect(presenter.get('camera')).toBeNull();
  expect(await presenter.spawn('mirta'), 'nobody is there twice').toBe(mirta);
});

test('a person fades out on the way to another place, and turns after the arrival', async () => {
  const { presenter, point, mirta } = await openMap();
  const move = presenter.move('mirta', point('bench'));
  await presenter.rotate('mirta', point('gate'));
  expect(mirta.scaleX).toBe(-1);
  for (let i = 0; i < 10; i++) await engine.step(0.05);
  expect([mirta.parent?.name, mirta.scaleX]).toEqual(['bench', 1]);
  for (let i = 0; i < 10; i++) await engine.step(0.05);
  await move;
  expect(mirta.opacity).toBe(255);
});

test('a character who would be hidden by a new one disappears, but not at the same thing', async () => {
  const { presenter, point } = await openMap();
  const spend = async (frames: number) => {
    for (let i = 0; i < frames; i++) await engine.step(0.05);
  };
  // Zuza is at the bench. Mirta is at the gate, where she is not in the way.
  for (const who of ['zuza', 'radko']) {
    void presenter.move(who, point(who === 'zuza' ? 'bench' : 'post'));
    await spend(30);
  }
  expect(['mirta', 'zuza', 'radko'].map((who) => presenter.get(who) !== null)).toEqual([true, false, true]);
});

test('a character who has disappeared because of a new one is still away after a restart', async () => {
  const objects = new ObjectMetaModule();
  const move = (who: string, path: string) => objects.changePoint(who, { path, target: 'mirta' });
  move('radko', 'gate');
  move('zuza', 'bench');
  move('radko', 'post');
  const { presenter, point } = await openMap(objects);
  expect(['zuza', 'radko'].map((who) => presenter.get(who) !== null)).toEqual([false, true]);
  await engine.step(0.05);
  expect(presenter.places.getNode(point('bench'))?.children, 'nobody is seen leaving').toEqual([]);
});

test('a character who is just disappearing comes back when the story needs them', async () => {
  const { presenter, point } = await openMap();
  const spend = async (frames: number) => {
    for (let i = 0; i < frames; i++) await engine.step(0.05);
  };
  void presenter.move('zuza', point('bench'));
  await spend(30);
  void presenter.move('radko', point('post'));
  // Radko stands there now, and Zuza is half gone.
  await spend(12);
  const arrived = vi.fn();
  void presenter.move('zuza', point('gate')).then(arrived);
  await spend(30);
  expect([arrived.mock.calls.length, presenter.get('zuza')?.parent?.name]).toEqual([1, 'gate']);
});

test('leaving the map while a person is moving causes no error', async () => {
  const warn = vi.spyOn(console, 'warn').mockReset();
  const { presenter, point, mapManager } = await openMap();
  const move = presenter.move('mirta', point('bench'));
  presenter.release();
  mapManager.release();
  for (let i = 0; i < 20; i++) await engine.step(0.05);
  await move;
  expect(warn).not.toHaveBeenCalled();
});
