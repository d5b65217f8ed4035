import { expect, test, vi } from 'vitest';
import { Input } from '#board/input/Input';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import { reaction } from '#board/systems/game-action/reaction';
import { SaleInputHandler } from '#board/systems/sale-system/SaleInputHandler';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import type { Board } from '#game/testing/Board';
import { createBoard } from '#game/testing/createBoard';
import { storeWith } from '#game/testing/storeWith';

const amount = ({ player }: Board, name: UserItemName) =>
  player.items.get(UserItemSpec.Resources, name)!.serialize().amount!;
const count = ({ grid }: Board) => grid.placed('drag').length;

/** Sells the only item of the board. The listener is called for every change of the player's items. */
async function sell(listener: (board: Board) => void) {
  const board = await createBoard({ store: storeWith({ '0:0': 'shipping-antiques-6' }) });
  board.player.items.on(UserItemManager.EVENT_CHANGE, () => listener(board));
  const before = amount(board, UserItemName.Coin);
  await board.touch(0, 0);
  await board.input(SaleInputHandler.INPUT_TYPE_SALE);
  return { items: count(board), paid: amount(board, UserItemName.Coin) - before };
}

test('a sale pays only once if a listener calls the board during it', async () => {
  const hideHints = vi.fn(({ game }: Board) => game.switchHelpSystem(false));
  const once = await sell(() => {});
  expect(once.paid).toBeGreaterThan(0);
  expect(await sell(hideHints)).toEqual(once);
  expect(hideHints).toHaveBeenCalledOnce();
});

test('an error in a listener does not stop a sale', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const once = await sell(() => {});
  const failing = await sell(() => {
    throw new Error('broken');
  });
  expect(failing).toEqual(once);
  expect(warn).toHaveBeenCalled();
  warn.mockRestore();
});

test.each([
  ['gives one item', 100, 1],
  ['refuses once', 0, 0],
])('a tap %s even if a reaction calls the board', async (_, energy, given) => {
  const calls = vi.fn();
  let board: Board | null = null;
  const build = () => {
    calls();
    board?.game.switchHelpSystem(false);
    return [];
  };
  board = await createBoard({
    store: storeWith({ '4:3': 'shipping-box-4' }),
    createScreen: () => ({
      Reactions: [
        [reaction(EmitSystem.STATE_EMIT, { build }), reaction(EmitSystem.STATE_VALIDATE_ERROR, { build })],
      ],
    }),
  });
  const { items } = board.player;
  const spent = { spec: UserItemSpec.Resources, name: UserItemName.Energy, amount: 100 - energy };
  items.spend([items.create(spent)]);
  await board.touch(4, 3);
  await board.touch(4, 3);
  expect([count(board) - 1, calls.mock.calls.length]).toEqual([given, 1]);
});

test('calls during a run are processed after it, in their order', async () => {
  const board = await createBoard({ store: storeWith({ '0:0': 'shipping-box-1', '0:1': 'shipping-box-1' }) });
  const { game, grid } = board;
  const [first, second] = [board.item(0, 0)!, board.item(0, 1)!];
  const seen: string[] = [];
  const drop = (entity: typeof first, from: number, to: number) => {
    const data = { grid, entity, startCell: grid.getCell(0, from)!, cell: grid.getCell(0, to)! };
    game.input(new Input({ type: Input.TYPE_DROP, data }));
  };
  const emit = game.needSystem(EmitSystem);
  emit.postProcess = () => void seen.push('end');
  emit.preProcess = () => {
    if (seen.push(board.item(0, 5)?.type ?? 'nothing') > 1) return;
    drop(first, 0, 5);
    drop(first, 5, 6);
    drop(second, 1, 6);
  };
  game.switchHelpSystem(false);
  expect(seen).toEqual(['nothing', 'end', 'nothing', 'end', 'shipping-box-1', 'end', 'nothing', 'end']);
  expect(board.item(0, 6)!.type).toBe('shipping-box-2');
});
