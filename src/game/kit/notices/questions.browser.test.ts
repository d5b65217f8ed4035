import { beforeEach, expect, test, vi } from 'vitest';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { Canvas } from '#engine/drawing/Canvas';
import { defineScene, scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import { openPicture } from '#engine/testing/picture';
import { ActionCaller } from '#framework/actions/ActionCaller';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { textServices } from '#game/app/services/textServices';
import { windowServices } from '#game/app/services/windowServices';
import { windowLayers } from '../windows/layers';
import { ConfirmWindowAction } from './ConfirmWindowAction';

openPicture();
Inject.setRegistry(new DIInjectRegistry(new DI({ ...windowServices, ...textServices })));
const windowManager = Inject({}, 'WindowManager');

defineScene('Test', () => tree('', {}, tree('Canvas', {}, has(Canvas), ...windowLayers())), [
  'resources',
  'windows',
]);

const loadScene = async () => {
  await scenes.preload('Test');
  await scenes.load('Test');
};
beforeEach(loadScene);

async function ask(options: { autoClose?: boolean } = {}) {
  const call = vi.fn(async () => {});
  const caller = new ActionCaller<{ confirm: null }>({
    actionManager: { call },
    answers: { confirm: 'ExitGame' },
  });
  const ended = vi.fn();
  // The window does not wait for this callback.
  const declineCallback = vi.fn(() => new Promise(() => {}));
  const question = { windowManager, window: 'Exit', caller, declineCallback } as const;
  void new ConfirmWindowAction({ ...question, ...options }).run().then(ended);
  const window = await playUntil(() => windowManager.getCurrentWindow());
  await playUntil(() => window.isShowed);
  await passTime(1);
  expect(ended).not.toHaveBeenCalled();
  return { window, call, declineCallback, ended };
}

test.each<[way: string, leave: (window: WindowComponent) => Promise<unknown>, yes: number, no: number]>([
  ['yes', ({ events }) => events.emitToAll('Accept'), 1, 0],
  ['no', ({ events }) => events.emitToAll('Decline'), 0, 1],
  ['its close button', (window) => window.emitEventClose(), 0, 0],
  ['another scene', loadScene, 0, 0],
])('a question ends with %s', async (_, leave, yes, no) => {
  const { window, call, declineCallback, ended } = await ask();
  await during(leave(window));
  await passTime(0.1);
  const counts = [call, declineCallback, ended].map(({ mock }) => mock.calls.length);
  expect([counts, window.isValid]).toEqual([[yes, no, 1], false]);
});

test('only the first answer counts, even if the window stays open', async () => {
  const { window, call } = await ask({ autoClose: false });
  for (const answer of ['Accept', 'Accept', 'Decline']) await during(window.events.emitToAll(answer));
  expect([call.mock.calls.length, window.isValid]).toEqual([1, true]);
});

test('a question that waits behind another window ends together with the scene', async () => {
  const { call } = await ask();
  const ended = vi.fn();
  const caller = new ActionCaller<{ confirm: null }>({
    actionManager: { call },
    answers: { confirm: null },
  });
  void new ConfirmWindowAction({ windowManager, window: 'Exit', caller, queue: true }).run().then(ended);
  await passTime(0.1);
  await during(loadScene());
  await passTime(0.1);
  expect(ended).toHaveBeenCalledOnce();
});
