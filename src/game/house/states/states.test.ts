import { Texture } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import type { MapObject } from '#content/maps/MapDocuments';
import { Sprite } from '#engine/drawing/Sprite';
import { Node } from '#engine/nodes/Node';
import { passTime } from '#engine/testing/passTime';
import { child, testRoot } from '#engine/testing/world';
import { settle } from '#system/testing/settle';
import { ObjectStateHandler } from './ObjectStateHandler';
import { stateBuilders } from './stateBuilders';
import { StateComponent } from './StateComponent';
import { TiledMapManager } from './TiledMapManager';

/** Creates a handler whose states log what happens to them. */
function recorded(states: readonly number[]) {
  const log: string[] = [];
  const handler = new Node().addComponent(ObjectStateHandler);
  for (const state of states) {
    class Recorder extends StateComponent {
      override enterState = async () => void log.push(`enter ${state}`);
      override exitState = async () => void log.push(`exit ${state}`);
    }
    handler.setHandleState(handler.node.addComponent(Recorder), state);
  }
  return { log, handler };
}

test.each([
  [[3], 'exit 1, enter 2, exit 2, enter 3'],
  [[1], 'enter 1'],
  [[0], 'exit 1'],
  [[5], 'exit 1, enter 2, exit 2, enter 3, exit 3'],
  [[5, 2], 'exit 1, enter 2, exit 2, enter 3, exit 3, enter 2'],
  [[3, 0], 'exit 1, enter 2, exit 2, enter 3, exit 3, enter 2, exit 2, enter 1, exit 1'],
])('the states on the way from 1 to %j', async (states, expected) => {
  const { log, handler } = recorded([1, 2, 3]);
  for (const state of states) await handler.setState(state, true);
  expect(log.join(', ')).toBe(expected);
});

const builders = stateBuilders(() => ({ offset: { x: 0, y: 0 }, scale: 1 }));

test('tools begin first, and the looks change after them', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const manager = new TiledMapManager(builders);
  const root = testRoot();
  const old = child(root, 'old');
  const tool = child(root, 'tool', { active: false });
  manager.addEntity(old, {
    type: '',
    x: 0,
    y: 0,
    width: 0,
    height: 0,
    class: 'Object',
    properties: { id: 'gate', state: 1, onStateExit: 'Visibility' },
  });
  manager.addEntity(tool, {
    type: '',
    x: 0,
    y: 0,
    width: 0,
    height: 0,
    class: 'Animation',
    properties: { id: 'gate', state: '2', type: 'Hammer', priority: '1' },
  });
  const done = manager.change({ gate: 2, nobody: 7 });
  await passTime(0.7);
  expect(old.opacity).toBe(255);
  await passTime(0.4);
  expect(old.active).toBe(false);
  await done;
  // The hammer was not loaded, and the change continued after the planned time.
  expect(warn).toHaveBeenCalledTimes(1);
});

test('nothing shows through an object while one look replaces another', async () => {
  const manager = new TiledMapManager(builders);
  const looks = [1, 2].map((state) => {
    const node = child(testRoot(), `look ${state}`, { active: state === 1 });
    const part = { type: '' as const, x: 0, y: 0, width: 0, height: 0, class: 'Object' };
    const motions = { onStateEnter: 'Visibility', onStateExit: 'FadeBehind' } as const;
    manager.addEntity(node, { ...part, properties: { id: 'wall', state, ...motions } });
    return node;
  });
  void manager.change({ wall: 2 });
  for (let frame = 0; frame < 12; frame++) {
    await passTime(0.05);
    expect(Math.max(...looks.map(({ active, opacity }) => (active ? opacity : 0)))).toBe(255);
  }
  expect(looks.map(({ active }) => active)).toEqual([false, true]);
});

test.each(['Sweep', '', undefined] as const)(
  'an object with the motion %j appears at once',
  async (onStateEnter) => {
    const node = child(testRoot(), 'lamp', { active: false });
    const part = { type: '' as const, x: 0, y: 0, width: 0, height: 0, class: 'Object' };
    const handler = builders.Object(node, { ...part, properties: { id: 'lamp', state: 2, onStateEnter } });
    void handler?.setState(2, true);
    await passTime(0.1);
    expect([node.active, node.opacity]).toEqual([true, 255]);
  },
);

test('a part that is built late has the present look of its object, and no later one', async () => {
  const manager = new TiledMapManager(builders);
  manager.load({ gate: 2 });
  const looks = [1, 2, 3].map((state) => {
    const node = child(testRoot(), `look ${state}`, { active: state === 1 });
    const part = { type: '' as const, x: 0, y: 0, width: 0, height: 0, visible: state === 1 };
    const motions = { onStateEnter: 'Visibility', onStateExit: 'Visibility' } as const;
    manager.addEntity(node, { ...part, class: 'Object', properties: { id: 'gate', state, ...motions } });
    return node;
  });
  await settle();
  expect(looks.map(({ active }) => active)).toEqual([false, true, false]);
});

test('points are found by object and name, and an unknown class only causes a warning', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const manager = new TiledMapManager(builders);
  const root = testRoot();
  const place = child(root, 'place', { x: 5, y: 7 });
  const part = { type: '' as const, x: 0, y: 0, width: 0, height: 0 };
  manager.addEntity(place, { ...part, class: 'Point', properties: { id: 'gate', target: 'task' } });
  manager.addEntity(place, { ...part, class: 'Fog', properties: { id: 'gate' } });
  expect(error).toHaveBeenCalledWith("Not found builder for entity class 'Fog'");
  expect([manager.getPoints('gate', 'task'), manager.getPoints('gate', 'camera')]).toEqual([
    [{ x: 5, y: 7 }],
    [],
  ]);
  manager.release();
  expect(manager.getNodes('gate', 'task')).toEqual([]);
});

test('an object looks like what stands in its middle, not like what grows around it', () => {
  const manager = new TiledMapManager(builders);
  const root = testRoot();
  const [heap, hedge, bench] = [new Texture(), new Texture(), new Texture()];
  const add = (x: number, fields: Partial<MapObject>, frame?: Texture) => {
    const { visible: active = true, properties } = fields;
    const node = child(root, 'part', { x, active });
    if (frame) node.addComponent(Sprite, { frame });
    const part = { type: '' as const, x: 0, y: 0, width: 0, height: 0, class: 'Object' };
    manager.addEntity(node, { ...part, ...fields, properties: { id: 'leaves', ...properties } });
  };
  add(90, {}, hedge);
  add(12, {}, heap);
  add(10, { visible: false, properties: { state: 2 } }, new Texture());
  add(10, { class: 'Point', properties: { target: 'camera' } });
  expect(manager.getPicture('leaves')).toBe(heap);
  expect(manager.getPicture('lawn')).toBeNull();
  // A task can also bring something new, or come after one that has removed everything.
  add(10, { visible: false, properties: { id: 'bench', state: 2 } }, bench);
  expect(manager.getPicture('bench')).toBe(bench);
  manager.load({ leaves: 3 });
  expect(manager.getPicture('leaves')).toBeNull();
});
