import '#engine/testing/world';
import { beforeEach, expect, test, vi } from 'vitest';
import { AbstractFactory } from '#core/di/AbstractFactory';
import type { ComponentClass } from '#engine/nodes/Component';
import { defineScene, scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { PresenterManager } from '../presenters/PresenterManager';
import { PresenterSceneComponent } from '../presenters/PresenterSceneComponent';
import { SceneChangeError } from './SceneChangeError';
import { SceneComponent } from './SceneComponent';
import { SceneLoaderBackgroundStrategy, SceneLoaderStrategy } from './SceneLoaderStrategy';
import { SceneManager } from './SceneManager';

const log: string[] = [];
const run = vi.fn(async () => {});
const warn = vi.spyOn(console, 'warn').mockReturnValue();

beforeEach(() => {
  log.length = 0;
  vi.clearAllMocks();
});

class CurtainStrategy extends SceneLoaderStrategy {
  override async begin() {
    await this.sceneLoader.load();
    log.push('closed');
  }
  override async end() {
    log.push('open');
  }
}

class Diary extends SceneComponent {
  override init = async () => void log.push(`${scenes.current.name} init`);
  override run = async () => void log.push(`${scenes.current.name} run`);
  override release = async () => void log.push(`${scenes.current.name} release`);
}

const [ui, map] = [vi.fn(async () => {}), vi.fn(async () => {})];

class Home extends PresenterSceneComponent {
  /** The test uses keys that are not in `Presenters`. */
  protected readonly presenterManager = new PresenterManager({
    presenters: { UI: { init: ui }, Map: { init: map } } as object,
  });
}

class Broken extends SceneComponent {
  override init = () => Promise.reject(new Error('no board'));
}

/** A scene that waits for the player. */
class Lesson extends SceneComponent {
  override run = () => new Promise<void>(() => {});
}

const define = (name: string, component: ComponentClass<SceneComponent>) =>
  defineScene(name, () => tree('', {}, tree('Canvas', {}, has(component))));
define('Start', Diary);
define('Main', Diary);
define('Home', Home);
define('Broken', Broken);
define('Lesson', Lesson);

function createManager() {
  const manager = new SceneManager({
    strategyFactory: new AbstractFactory<SceneLoaderStrategy>({
      transition: { class: SceneLoaderBackgroundStrategy },
      curtain: { class: CurtainStrategy },
    }),
    actionManager: { run },
    errorAction: 'ShowNetworkErrorWindow',
    prefix: '',
  });
  for (const event of Object.values(SceneManager.EVENTS))
    manager.on(event, (scene?: string) => void log.push(scene ? `${event} ${scene}` : event));
  return manager;
}

test('a change of scenes takes its steps one after another', async () => {
  const manager = createManager();
  await scenes.load('Start');
  const component = await manager.loadScene('Main', {}, [], { strategyName: 'curtain' });
  expect(component).toBe(manager.getCurrentSceneComponent());
  expect(log).toEqual([
    ...['scene.release', 'Start release', 'transition.begin', 'preload.begin', 'closed', 'preload.end'],
    ...['scene.load Main', 'Main init', 'scene.init Main', 'open', 'transition.end'],
    ...['Main run', 'scene.run Main'],
  ]);
});

test('a presenter hears what it was opened with, and no other does', async () => {
  const options = { presenters: { UI: { visible: false } } as object };
  await createManager().loadScene('Home', options);
  expect([ui.mock.calls, map.mock.calls]).toEqual([[[{ visible: false }]], [[undefined]]]);
});

test('a call for the scene on its way joins it, another waits', async () => {
  const manager = createManager();
  await scenes.load('Start');
  const calls = ['Main', 'Main', 'Start', 'Start', 'Main'].map((scene) => manager.loadScene(scene));
  expect([calls[0] === calls[1], calls[2] === calls[3], calls[0] === calls[4]]).toEqual([true, true, false]);
  await Promise.all(calls);
  expect(log.filter((line) => /release$|run /.test(line)).slice(1)).toEqual([
    ...['Start release', 'scene.run Main', 'scene.release'],
    ...['Main release', 'scene.run Start', 'scene.release'],
    ...['Start release', 'scene.run Main'],
  ]);
});

test('a scene that begins with a lesson can be left before the lesson is over', async () => {
  const manager = createManager();
  void manager.loadScene('Lesson');
  await manager.loadScene('Main');
  expect(log.at(-1)).toBe('scene.run Main');
});

test.each(['Broken', 'Nowhere'])(
  'when the scene %s fails, the curtain opens and the player is told',
  async (scene) => {
    const manager = createManager();
    await scenes.load('Start');
    await expect(manager.loadScene(scene, {}, [], { strategyName: 'curtain' })).rejects.toThrow(
      SceneChangeError,
    );
    expect([log.at(-1), run.mock.calls]).toEqual(['open', [['ShowNetworkErrorWindow']]]);
    expect(warn).toHaveBeenCalled();
    await manager.loadScene('Main');
    expect(log.at(-1)).toBe('scene.run Main');
  },
);

test('what fails before the old scene has ended leaves it alone', async () => {
  const manager = createManager();
  await scenes.load('Start');
  await expect(manager.loadScene('Main', {}, [], { strategyName: 'fog' })).rejects.toThrow(
    'Not found class by type: fog',
  );
  expect([log, run.mock.calls]).toEqual([[], []]);
});
