import { expect, test, vi } from 'vitest';
import { Input } from '#board/input/Input';
import { InventoryInputHandler } from '#board/systems/inventory-system/InventoryInputHandler';
import { SaleInputHandler } from '#board/systems/sale-system/SaleInputHandler';
import { createBoard } from '#game/testing/createBoard';
import { storeWith } from '#game/testing/storeWith';
import { time } from '#system/time';
import { entityInfoReactions } from './entityInfoReactions';
import type { EntityInfoStateData } from './EntityInfoState';

async function open(items: Readonly<Record<string, string>>) {
  let shown: EntityInfoStateData | undefined;
  const show = vi.fn((data: EntityInfoStateData) => void (shown = data));
  const board = await createBoard({
    store: storeWith(items),
    createScreen: ({ world }) => ({ Reactions: [entityInfoReactions(world, show)] }),
  });
  /** Waits until the panel has changed and the board accepts input again. */
  const settled = async <Result>(action: Promise<Result>) => {
    await action;
    await vi.waitUntil(() => board.game.world.getComponent('input')?.enable);
  };
  const types = () => [shown?.cellEntity?.type, shown?.sold?.type];
  return { board, settled, show, types, input: () => shown?.input };
}

test('the panel shows the selected item, and the one that was just sold', async () => {
  const { board, settled, types, input } = await open({ '0:0': 'tool-sculpt-3', '0:1': 'tool-sculpt-4' });
  await settled(board.touch(0, 0));
  expect(types()[0]).toBe('tool-sculpt-3');
  await settled(board.touch(0, 1));
  await settled(board.touch(0, 1));
  expect(types()[0]).toBe('tool-sculpt-4');

  await settled(board.input(SaleInputHandler.INPUT_TYPE_SALE));
  expect([input(), ...types()]).toEqual([SaleInputHandler.INPUT_TYPE_SALE, undefined, 'tool-sculpt-4']);

  await settled(board.input(SaleInputHandler.INPUT_TYPE_UNDO_SALE));
  expect(types()[0]).toBe('tool-sculpt-4');
});

test('the panel also shows a touched box, which cannot be selected', async () => {
  const { board, settled, types } = await open({ '0:0': 'tool-sculpt-3', '0:1': 'box-2' });
  await settled(board.touch(0, 0));
  await settled(board.touch(0, 1));
  expect(types()[0]).toBe('box-2');
});

test('nothing is selected once an item has been collected or put into the inventory', async () => {
  const { board, settled, types } = await open({ '0:0': 'coin-1', '0:1': 'tool-sculpt-3' });
  await settled(board.touch(0, 0));
  expect(types()[0]).toBe('coin-1');
  await settled(board.touch(0, 0));
  expect([board.item(0, 0), types()[0]]).toEqual([null, undefined]);

  await settled(board.touch(0, 1));
  const { grid } = board;
  const cell = grid.getCell(0, 1)!;
  const entity = cell.getEntity()!;
  await settled(board.input(InventoryInputHandler.INPUT_TYPE_ADD_ITEM, { grid, cell, entity, slotIndex: 1 }));
  expect(types()[0]).toBeUndefined();
});

test('the result of a merge that is sold at once is what the panel shows as sold', async () => {
  const { board, settled, types } = await open({ '0:0': 'tool-sculpt-3', '0:1': 'tool-sculpt-3' });
  await settled(board.drag([0, 0], [0, 1]));
  expect(types()[0]).toBe('tool-sculpt-4');
  await settled(board.input(SaleInputHandler.INPUT_TYPE_SALE));
  expect([board.item(0, 1), types()[1]]).toEqual([null, 'tool-sculpt-4']);
});

test('the panel learns that a generator is ready again after the player has held it', async () => {
  time.setNow(Date.now());
  const { board, settled, show } = await open({ '4:3': 'shipping-box-7' });
  const { grid } = board;
  const cell = grid.getCell(4, 3)!;
  const entity = cell.getEntity()!;
  await settled(board.touch(4, 3));
  entity.getComponent('charge')!.currentPartCount = 1;
  await settled(board.touch(4, 3));
  await settled(board.input(Input.TYPE_HOLD_START, { grid, cell, entity }));
  await settled(board.input(Input.TYPE_HOLD_END, { grid, cell, entity }));
  expect(entity.hasEnabledComponent('lock')).toBe(true);

  show.mockClear();
  await settled(board.wait(3600));
  expect(entity.hasEnabledComponent('lock')).toBe(false);
  expect(show).toHaveBeenLastCalledWith(expect.objectContaining({ cellEntity: entity }));
  time.setNow(null);
});
