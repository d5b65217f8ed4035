import { expect, test, vi } from 'vitest';
import { engine } from '../engine';
import { Component } from '../nodes/Component';
import { Node } from '../nodes/Node';
import { wait } from '../runs/steps';
import { child } from '../testing/world';
import { connectBundles } from './bundlePort';
import { definePrefab, instantiate } from './prefabs';
import { defineScene, scenes } from './scenes';

const log: string[] = [];

class Diary extends Component {
  override onEnable() {
    log.push(`${this.node.name} on, scene ${scenes.current.name}`);
  }
  override onDisable() {
    log.push(`${this.node.name} off`);
  }
}

function scene(name: string, uses?: string[]) {
  const build = () => {
    const root = new Node();
    child(child(root, 'Canvas'), name).addComponent(Diary);
    return root;
  };
  defineScene(name, build, uses);
}

const loadDir = vi.fn(async (_path: string, onProgress?: (completed: number, total: number) => void) => {
  onProgress?.(1, 2);
  onProgress?.(2, 2);
});
const open = new Set<string>();
connectBundles({
  async open(name) {
    open.add(name);
    return { loadDir, prepare: async () => {} };
  },
  get: (name) => (open.has(name) ? {} : null),
});

test('a scene takes the place of the last one; one that fails leaves it running', async () => {
  scene('First');
  scene('Second');
  defineScene('Broken', () => {
    throw new Error('no picture');
  });
  const first = await scenes.load('First');
  await expect(scenes.load('Broken')).rejects.toThrow('no picture');
  await expect(scenes.load('Nowhere')).rejects.toThrow('Unknown scene: Nowhere');
  expect([scenes.current, first.isValid]).toEqual([first, true]);
  await scenes.load('/Second');
  expect(log.splice(0)).toEqual(['First on, scene First', 'First off', 'Second on, scene Second']);
  expect([scenes.find('Canvas/Second')?.name, scenes.find('Canvas/First'), first.isValid]).toEqual([
    'Second',
    null,
    false,
  ]);
});

test('a kept node crosses a change of scenes without a hook, its runs going on', async () => {
  scene('First');
  await scenes.load('First');
  log.length = 0;
  const node = new Node('kept');
  node.addComponent(Diary);
  scenes.keep(node);
  const run = node.run(wait(1));
  await engine.step(0.5);
  await scenes.load('First');
  await engine.step(0.5);
  expect([run.running, log.filter((line) => line.startsWith('kept'))]).toEqual([
    false,
    ['kept on, scene First'],
  ]);
  node.detach();
  expect(node.activeInHierarchy).toBe(false);
  scenes.keep(node);
  scenes.release(node);
  expect([node.parent, node.activeInHierarchy]).toEqual([scenes.current, true]);
  await scenes.load('First');
  expect([node.isValid, log.filter((line) => line === 'kept off').length]).toEqual([false, 2]);
});

test('a scene fetches all that it uses, and counts it in one sum', async () => {
  scene('Rich', ['main/pictures', 'sounds', 'house/map']);
  const progress = vi.fn();
  await scenes.preload('/Rich', progress);
  expect(loadDir.mock.calls.map(([path]) => path)).toEqual(['pictures', '', 'map']);
  expect(progress).toHaveBeenLastCalledWith(6, 6);
});

test('a prefab builds fresh trees; by path it needs its open bundle', async () => {
  const prefab = definePrefab('cards/common/card', () => new Node('card'));
  const [one, other] = [instantiate(prefab), instantiate(prefab)];
  expect([prefab.name, one === other, one.activeInHierarchy]).toEqual(['card', false, false]);
  expect(() => instantiate('cards/common/card')).toThrow('Bundle "cards" not found');
  open.add('cards');
  expect(instantiate('cards/common/card').name).toBe('card');
  expect(() => instantiate('cards/common/deck')).toThrow(
    'Resource "common/deck" in bundle "cards" not found',
  );
});
