import { expect, test } from 'vitest';
import { EventEmitter } from '#core/events/EventEmitter';
import { pathOf, Touch } from '#engine/input/Touch';
import { TouchEvent } from '#engine/input/TouchEvent';
import type { Node } from '#engine/nodes/Node';
import { child, testRoot } from '#engine/testing/world';
import { MergeHelpPresenter } from './MergeHelpPresenter';

/** Returns a function that lifts the finger. */
const touch = (node: Node) => {
  const finger = new Touch(1, { x: 0, y: 0 }, pathOf(node));
  new TouchEvent('touch-start', finger, [finger]).send();
  return () => {
    finger.release();
    return finger.released;
  };
};

test('hints are off while a window is open, an item is dragged or the orders are touched, but not after the visit', async () => {
  const said: boolean[] = [];
  const windows = new EventEmitter();
  const root = testRoot();
  const [grid, orders] = [child(root, 'grid'), child(root, 'orders')];
  const scene = { switchHelpSystem: (on: boolean) => void said.push(on) };
  const presenter = new MergeHelpPresenter({ windows, grid, orders, scene });
  await presenter.init();
  const play = async () => {
    await windows.emit('show');
    await windows.emit('show');
    await windows.emit('closeWindows');
    grid.emit('dragstart');
    grid.emit('drop');
    await touch(orders)();
  };
  await play();
  expect(said.splice(0)).toEqual([false, false, true, false, true, false, true]);

  // A second finger drags an item meanwhile.
  const lift = touch(orders);
  grid.emit('dragstart');
  grid.emit('drop');
  expect(said.splice(0)).toEqual([false, false]);
  await lift();
  expect(said.splice(0)).toEqual([true]);

  const liftLate = touch(orders);
  presenter.release();
  await liftLate();
  await play();
  expect(said).toEqual([false]);
});
