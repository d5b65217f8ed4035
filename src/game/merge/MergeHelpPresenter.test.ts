import { expect, test } from 'vitest';
import { EventEmitter } from '#core/events/EventEmitter';
import { pathOf, Touch } from '#engine/input/Touch';
import { TouchEvent } from '#engine/input/TouchEvent';
import { child, testRoot } from '#engine/testing/world';
import { MergeHelpPresenter } from './MergeHelpPresenter';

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
    const finger = new Touch(1, { x: 0, y: 0 }, pathOf(orders));
    new TouchEvent('touch-start', finger, [finger]).send();
    finger.release();
    await finger.released;
  };
  await play();
  expect(said).toEqual([false, false, true, false, true, false, true]);
  presenter.release();
  await play();
  expect(said).toHaveLength(7);
});
