import { expect, test } from 'vitest';
import { EventEmitter } from '#core/events/EventEmitter';
import { child, testRoot } from '#engine/testing/world';
import { MergeHelpPresenter } from './MergeHelpPresenter';

test('hints are off while a window is open or an item is dragged, and do not change after the visit', async () => {
  const said: boolean[] = [];
  const windows = new EventEmitter();
  const grid = child(testRoot(), 'grid');
  const scene = { switchHelpSystem: (on: boolean) => void said.push(on) };
  const presenter = new MergeHelpPresenter({ windows, grid, scene });
  await presenter.init();
  const play = async () => {
    await windows.emit('show');
    await windows.emit('show');
    await windows.emit('closeWindows');
    grid.emit('dragstart');
    grid.emit('drop');
  };
  await play();
  expect(said).toEqual([false, false, true, false, true]);
  presenter.release();
  await play();
  expect(said).toHaveLength(5);
});
