import { expect, test, vi } from 'vitest';
import { engine } from '#engine/engine';
import { Node } from '#engine/nodes/Node';
import { child, testRoot } from '#engine/testing/world';
import { WindowComponent } from './WindowComponent';
import { WindowController } from './WindowController';
import { WindowFactory } from './WindowFactory';
import { WindowManager } from './WindowManager';

const warn = vi.spyOn(console, 'warn').mockReturnValue();

function createStack() {
  const manager = new WindowManager(new WindowFactory({ windows: {} }));
  const log: string[] = [];
  for (const event of ['openWindows', 'show', 'shown', 'hide', 'hidden', 'closeWindows'])
    manager.on(event, (window?: WindowComponent) => void log.push([event, window?.key].join(' ').trim()));
  const enterScene = () => {
    manager.removeAll();
    manager.setController(child(testRoot(), 'windows').addComponent(WindowController));
  };
  enterScene();
  return { manager, enterScene, log: () => log.splice(0) };
}

function createWindow(key: string, settings = {}): WindowComponent {
  const window = new Node(key).addComponent(WindowComponent);
  window.initialize(key, settings);
  return window;
}

/** Plays frames until everything is in place. */
async function settle(): Promise<void> {
  for (let i = 0; i < 30; i++) await engine.step(0.1);
}

test('one window is seen at a time, and those behind it come back or take their turn', async () => {
  const { manager, log } = createStack();
  const [a, b, c] = ['A', 'B', 'C'].map((key) => createWindow(key));
  void manager.open(a!);
  void manager.open(b!);
  expect([manager.getCurrentWindow(), manager.getWindowCount()]).toEqual([b, 2]);
  manager.queue(c!);
  const closed = manager.close(b!);
  await settle();
  await closed;
  const first = ['openWindows', 'show A', 'shown A', 'hide A', 'hidden A', 'show B', 'shown B'];
  expect(log()).toEqual([...first, 'hide B', 'hidden B', 'show A', 'shown A']);
  expect([a!.isShowed, b!.isValid, c!.node.parent]).toEqual([true, false, null]);
  void manager.close(a!);
  void manager.close(c!);
  await settle();
  expect(log()).toEqual(['hide A', 'hidden A', 'show C', 'shown C', 'hide C', 'hidden C', 'closeWindows']);
});

test('a window that is closed before it was opened is gone, too', async () => {
  const { manager } = createStack();
  const window = createWindow('A');
  await manager.close(window);
  expect(window.isValid).toBe(false);
});

test('a listener that fails costs only its own step', async () => {
  const { manager, log } = createStack();
  const [a, b] = [createWindow('A'), createWindow('B')];
  const failure = new Error('no sound');
  const fail = () => {
    throw failure;
  };
  a.events.once(WindowComponent.EVENT_SHOW, fail);
  manager.on('show', fail, undefined, 1);
  const opened = manager.open(a);
  await settle();
  await expect(opened).rejects.toThrow('no sound; Error: no sound');
  expect(warn).toHaveBeenCalledExactlyOnceWith('A window step failed: show A', expect.any(AggregateError));
  manager.remove('show', fail);
  void manager.open(b);
  await settle();
  expect([a.isShowed, b.isShowed, log().at(-1)]).toEqual([false, true, 'shown B']);
});

test('a scene takes its windows with it, but for one that has to be answered', async () => {
  const { manager, enterScene, log } = createStack();
  const error = createWindow('Error', { outlivesScene: true });
  void manager.open(error);
  const shop = createWindow('Shop');
  void manager.open(shop);
  await engine.step(0.1);
  manager.leaveScene();
  manager.getController()!.node.parent!.destroy();
  enterScene();
  log();
  await settle();
  // The code that has opened the other window closes it later.
  await manager.close(shop);
  expect([error.isShowed, error.node.scaleX, log()]).toEqual([
    true,
    1,
    ['openWindows', 'show Error', 'shown Error'],
  ]);
  void manager.close(error);
  await settle();
  // A closed window cannot be opened again.
  void manager.open(error);
  await settle();
  expect(log()).toEqual(['hide Error', 'hidden Error', 'closeWindows']);
});
