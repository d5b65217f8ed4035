import { beforeEach, expect, test, vi } from 'vitest';
import { Inject } from '#core/di/Inject';
import { child, testRoot } from '#engine/testing/world';
import { SceneChangeError } from '#framework/scenes/SceneChangeError';
import { settle } from '#system/testing/settle';
import { StartSceneComponent } from './StartSceneComponent';

const init = vi.fn(async () => {});
const start = vi.fn(async () => {});
const run = vi.fn(async () => {});
vi.spyOn(console, 'warn').mockReturnValue();

beforeEach(() => {
  vi.clearAllMocks();
  const services: Record<string, unknown> = {
    StartScenePresenterManager: { init },
    StartAction: { run: start },
    ActionManager: { run },
  };
  Inject.setRegistry({ getInject: (key) => services[key] as never });
});

test('the game starts only once, after the presenters, even if the player returns to this scene', async () => {
  let begin!: () => void;
  init.mockReturnValueOnce(new Promise<void>((resolve) => (begin = resolve)));
  const scene = child(testRoot(), 'Canvas').addComponent(StartSceneComponent);
  void scene.init({});
  await settle();
  expect([init.mock.calls.length, start.mock.calls.length]).toEqual([1, 0]);
  begin();
  await settle();
  expect([init.mock.calls.length, start.mock.calls.length, run.mock.calls]).toEqual([1, 1, []]);
});

test.each([
  [new Error('offline'), [['ShowNetworkErrorWindow']]],
  // The scene manager has already shown this error.
  [new SceneChangeError('Merge', new Error('no board')), []],
])('the player sees only one message if the game cannot start: %s', async (error, told) => {
  start.mockRejectedValueOnce(error);
  child(testRoot(), 'Canvas').addComponent(StartSceneComponent);
  await settle();
  expect(run.mock.calls).toEqual(told);
});
