import { beforeEach, expect, test, vi } from 'vitest';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { Canvas } from '#engine/drawing/Canvas';
import { engine } from '#engine/engine';
import { TouchBlocker } from '#engine/input/TouchBlocker';
import { defineScene, scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { finger } from '#engine/testing/finger';
import { passTime, playUntil } from '#engine/testing/passTime';
import { block, colorAt, openPicture } from '#engine/testing/picture';
import { BackdropScreenLocker } from '#framework/ui/ScreenLocker';
import { WindowComponent } from '#framework/ui/windows/WindowComponent';
import type { WindowFields } from '#framework/ui/windows/WindowEntry';
import { windowServices } from '#game/app/services/windowServices';
import { windowLayers } from './layers';

openPicture();
Inject.setRegistry(new DIInjectRegistry(new DI(windowServices)));
const windows = Inject({}, 'WindowManager');
const backdropManager = Inject({}, 'BackdropManager');
const touched = vi.fn<(name: string) => void>();
const [MIDDLE, BESIDE] = [
  { x: 100, y: 150 },
  { x: 100, y: 20 },
];

defineScene(
  'Test',
  () => {
    const item = tree('item', { width: 200, height: 300 });
    item.on('touch-end', () => touched('item'));
    const canvas = has(Canvas, { design: { width: 200, height: 300 } });
    return tree('', {}, tree('Canvas', {}, canvas, item, ...windowLayers()));
  },
  ['resources/common'],
);

beforeEach(async () => {
  await scenes.preload('Test');
  await scenes.load('Test');
  touched.mockClear();
});

/** Creates a window that covers the middle of the screen, and closes when it emits the event for it. */
function createWindow(key: string, fields: WindowFields = {}): WindowComponent {
  const body = tree(key, { width: 600, height: 600 }, has(TouchBlocker));
  body.on('touch-end', () => touched(key));
  const window = body.addComponent(WindowComponent);
  window.initialize(key, fields);
  window.events.once(WindowComponent.EVENT_CLOSE, () => windows.close(window));
  return window;
}

async function touch(point: typeof MIDDLE): Promise<string[]> {
  await finger().tap(point);
  await passTime(1);
  return touched.mock.calls.splice(0).flat();
}

test('a touch beside a window closes it if this is allowed, but not while the window opens', async () => {
  void windows.open(createWindow('shop'));
  const bag = createWindow('bag', { outerClose: true });
  void windows.open(bag);
  await playUntil(() => bag.node.parent && bag.node.scaleX >= 0.5);
  await finger().tap(BESIDE);
  await passTime(1);
  expect([bag.isShowed, await touch(MIDDLE), bag.isShowed]).toEqual([true, ['bag'], true]);
  expect([await touch(BESIDE), bag.isValid, windows.getCurrentWindow()?.key]).toEqual([[], false, 'shop']);
  expect([await touch(BESIDE), await touch(MIDDLE), windows.getWindowCount()]).toEqual([[], ['shop'], 1]);
  void windows.closeCurrentWindow();
  await passTime(1);
  expect(await touch(MIDDLE)).toEqual(['item']);
});

test('a drag beside a window does not move what is below it', async () => {
  const moved = vi.fn();
  scenes.current.child('Canvas').on('touch-move', moved);
  const drag = async () => {
    const { down, move, up } = finger();
    await down(BESIDE);
    await move(MIDDLE);
    await up(MIDDLE);
    return moved.mock.calls.splice(0).length;
  };
  const moves = [await drag()];
  void windows.open(createWindow('shop'));
  await passTime(1);
  moves.push(await drag());
  void windows.closeCurrentWindow();
  await passTime(1);
  expect([...moves, await drag()]).toEqual([1, 0, 1]);
});

test('a window is above the dim layer even if another listener of its event has failed', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const fail = () => {
    throw new Error('no sound');
  };
  windows.on('show', fail, undefined, 1);
  const [first, second] = [createWindow('first'), createWindow('second')];
  windows.open(first).catch(() => {});
  await passTime(1);
  windows.remove('show', fail);
  expect([first.node.group, await touch(MIDDLE), warn.mock.calls.length]).toEqual([
    'highlight',
    ['first'],
    1,
  ]);
  void first.emitEventClose();
  void windows.open(second);
  await passTime(2);
  expect([first.isValid, await touch(MIDDLE)]).toEqual([false, ['second']]);
});

test('a window is dark while the game waits for a purchase', async () => {
  const locker = new BackdropScreenLocker({ backdropManager });
  const window = createWindow('shop');
  block(window.node, 0xffffff, { width: 600, height: 600 });
  const look = async () => {
    await passTime(1);
    await engine.step(0);
    return colorAt(MIDDLE);
  };
  void windows.open(window);
  expect(await look()).toBe('ffffff');
  void locker.lock();
  expect(await look()).not.toBe('ffffff');
  void locker.unlock();
  expect(await look()).toBe('ffffff');
});

test('a window that opens while the screen is locked can be touched after that', async () => {
  const locker = new BackdropScreenLocker({ backdropManager });
  void windows.open(createWindow('bag', { outerClose: true }));
  await passTime(1);
  void locker.lock();
  await passTime(1);
  expect(await touch(MIDDLE)).toEqual([]);
  const error = createWindow('error');
  void windows.open(error);
  await passTime(2);
  void locker.unlock();
  await passTime(1);
  expect(await touch(MIDDLE)).toEqual(['error']);
  void error.emitEventClose();
  await passTime(2);
  expect([await touch(MIDDLE), await touch(BESIDE), windows.getWindowCount()]).toEqual([['bag'], [], 0]);
});

test('a window that needs an answer opens again in the next scene, and can be touched there', async () => {
  const error = createWindow('error', { outlivesScene: true });
  void windows.open(error);
  void windows.open(createWindow('shop'));
  await passTime(2);
  await scenes.load('Test');
  await passTime(1);
  expect([await touch(MIDDLE), error.node.group, windows.getWindowCount()]).toEqual([
    ['error'],
    'highlight',
    1,
  ]);
  void error.emitEventClose();
  await passTime(1);
  expect(await touch(MIDDLE)).toEqual(['item']);
});
