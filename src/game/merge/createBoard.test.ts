import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { Entity } from '#board/entities/Entity';
import type { PushedStateName, State } from '#board/entities/State';
import { Input } from '#board/input/Input';
import { ActivationInputHandler } from '#board/systems/activation-system/ActivationInputHandler';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import { GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import { UnlockByResourceInputHandler } from '#board/systems/lock-system/UnlockByResourceInputHandler';
import type { Hint } from '#board/systems/merge-help-system/MergeHelpStrategy';
import { MergeHelpSystem } from '#board/systems/merge-help-system/MergeHelpSystem';
import { SimilarNotTaskMergeHelpStrategy } from '#board/systems/merge-help-system/SimilarMergeHelpStrategy';
import { PipelineSystem } from '#board/systems/PipelineSystem';
import { SaleInputHandler } from '#board/systems/sale-system/SaleInputHandler';
import { EventEmitter } from '#core/events/EventEmitter';
import { seededRandom, setRandom } from '#system/random';
import { time } from '#system/time';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { MergeHelpKey, MergePipelineSystemEvents } from '../configs/merge/boardNames';
import { UserItemName, UserItemSpec } from '../configs/UserItemConfig';
import { createBoard } from './createBoard';
import type { Board } from './memory/Board';
import { storeWith } from './memory/storeWith';

const START = Date.UTC(2026, 0, 1);

beforeEach(() => {
  time.setNow(START);
  setRandom(seededRandom('board'));
});
afterEach(() => {
  time.setNow(null);
  setRandom();
});

const resource = (name: UserItemName, amount = 0) => ({ spec: UserItemSpec.Resources, name, amount });
const amount = ({ player }: Board, name: UserItemName) =>
  player.items.get(UserItemSpec.Resources, name)?.serialize().amount;

/** All items but the boxes, by cell; those under a lock with its type. */
const picture = ({ grid }: Board) =>
  Object.fromEntries(
    grid.placed('render').flatMap(({ cell, entity }) => {
      const lock = entity.getComponent('lock');
      return /^box-/.test(entity.type) ? [] : [[cell.id, lock ? `${lock.type} ${entity.type}` : entity.type]];
    }),
  );

/** Hears, in place of a screen, what the systems say under a name. */
function listenTo<Item>(name: PushedStateName<Item>) {
  const heard: Item[] = [];
  const render = ({ data }: State) => heard.push(...(data as Item[]));
  return { heard, entries: { Renderers: new Map([[name, { render }]]) } };
}

test('the first merges open the boxes beside them and lead to a generator', async () => {
  const board = await createBoard();
  expect(picture(board)).toEqual({ '3:1': 'shipping-box-1', '4:1': 'web shipping-box-1' });

  await board.drag([3, 1], [4, 1]);
  expect(picture(board)).toEqual({
    '4:0': 'web shipping-antiques-2',
    '4:1': 'shipping-box-2',
    '4:2': 'web shipping-box-2',
    '5:1': 'web souvenir-box-1',
  });

  await board.drag([4, 1], [4, 2]);
  await board.drag([4, 2], [4, 3]);
  expect(board.item(4, 3)?.type).toBe('shipping-box-4');
  const before = Object.keys(picture(board)).length;
  await board.touch(4, 3);
  await board.touch(4, 3);
  expect(Object.keys(picture(board))).toHaveLength(before + 2);
  expect(amount(board, UserItemName.Energy)).toBe(98);
});

test('a generator fills the cells around it, the nearest first', async () => {
  const board = await createBoard({ store: storeWith({ '4:3': 'shipping-box-4' }) });
  await board.touch(4, 3);
  const filled: string[] = [];
  while (filled.length < 9) {
    const before = Object.keys(picture(board));
    await board.touch(4, 3);
    filled.push(...Object.keys(picture(board)).filter((cell) => !before.includes(cell)));
  }
  expect(filled).toEqual(['3:4', '4:4', '5:4', '5:3', '5:2', '4:2', '3:2', '3:3', '2:5']);
});

const fullBoard = Object.fromEntries(
  Array.from({ length: 63 }, (_, i) => [`${Math.floor(i / 7)}:${i % 7}`, 'egypt-item-9']),
);

test.each([
  ['a full board', { ...fullBoard, '4:3': 'shipping-box-4' }, 100],
  ['no energy', { '4:3': 'shipping-box-4' }, 0],
])('with %s a generator refuses once and takes nothing', async (_, items, energy) => {
  const { heard: refusals, entries } = listenTo(EmitSystem.STATE_VALIDATE_ERROR);
  const board = await createBoard({ store: storeWith(items), entries });
  const { player } = board;
  player.items.spend([player.items.create(resource(UserItemName.Energy, 100 - energy))]);
  const before = picture(board);
  await board.touch(4, 3);
  await board.touch(4, 3);
  expect(refusals).toHaveLength(1);
  expect(amount(board, UserItemName.Energy)).toBe(energy);
  expect(picture(board)).toEqual(before);
  expect(board.item(4, 3)!.getComponent('charge')!.currentPartCount).toBe(60);
});

/** Merges until one of the merges throws out a second item, in a bubble. */
async function blowBubble() {
  const rows = Array.from({ length: 9 }, (_, row) => row);
  const pairs = rows.flatMap((row) => [`${row}:0`, `${row}:1`]);
  const store = storeWith(Object.fromEntries(pairs.map((cell) => [cell, 'shipping-antiques-12'])));
  const board = await createBoard({ store });
  for (const row of rows) {
    await board.drag([row, 0], [row, 1]);
    const [bubble] = board.grid.placed('lock');
    if (bubble) return { store, board, cell: bubble.cell };
  }
  throw new Error('No merge blew a bubble');
}

test('a bubble that is left alone bursts and leaves a coin', async () => {
  const { board, cell } = await blowBubble();
  await board.wait(59);
  expect(cell.getEntity()!.type).toBe('shipping-antiques-13');
  await board.wait(1);
  expect(cell.getEntity()!.type).toBe('coin-1');
});

test('a bubble that was paid for stays an item, also when the player leaves at once', async () => {
  const { store, board, cell } = await blowBubble();
  board.player.items.charge([board.player.items.create(resource(UserItemName.Crystal, 1000))]);
  await board.touch(cell.row, cell.col);
  await board.input(UnlockByResourceInputHandler.INPUT_TYPE);
  board.leave();

  const later = await createBoard({ store });
  await later.wait(60);
  const item = later.item(cell.row, cell.col)!;
  expect([item.type, item.getComponent('lock')]).toEqual(['shipping-antiques-13', null]);
});

test('the first chest gives what was prepared for it, also when the player leaves in between', async () => {
  const store = storeWith({ '4:3': 'chest-1' });
  let board = await createBoard({ store });
  await board.touch(4, 3);
  await board.input(ActivationInputHandler.INPUT_TYPE_ACTIVATE);
  await board.wait(8 * 60);
  expect(picture(board)).toEqual({ '4:3': 'open-chest-1' });

  await board.touch(4, 3);
  await board.touch(4, 3);
  board.leave();
  board = await createBoard({ store });
  for (let touch = 0; board.item(4, 3)?.type === 'open-chest-1' && touch < 10; touch++)
    await board.touch(4, 3);
  expect(Object.values(picture(board)).sort()).toEqual([
    'ruby-1',
    'ruby-1',
    'shipping-box-1',
    'shipping-box-1',
    'tool-box-1',
  ]);
});

test('a burst of changes is stored once, two seconds after the last', async () => {
  const store = storeWith({ '0:0': 'shipping-box-1' });
  const board = await createBoard({ store });
  await board.wait(10);
  const write = vi.spyOn(store, 'set');
  const writes = () => write.mock.calls.filter(([key]) => key === 'entities').length;
  for (let col = 0; col < 5; col++) {
    if (col > 0) await board.wait(0.5);
    await board.drag([0, col], [0, col + 1]);
  }
  await board.wait(1.999);
  expect(writes()).toBe(0);
  await board.wait(0.001);
  await board.wait(10);
  expect(writes()).toBe(1);
});

test('two quick taps on the card of an order pay once', async () => {
  const board = await createBoard({ store: storeWith({ '0:0': 'shipping-antiques-3' }) });
  const [order] = board.orders;
  await Promise.all([board.handIn(order!), board.handIn(order!)]);
  expect(picture(board)).toEqual({});
  expect(amount(board, UserItemName.Coin)).toBe(10 + order!.reward[0]!.amount!);
});

test('energy comes back, one in two minutes, also while the player is gone', async () => {
  const store = storeWith({});
  const board = await createBoard({ store });
  await board.wait(1000);
  board.player.items.spend([board.player.items.create(resource(UserItemName.Energy, 90))]);
  await board.wait(119);
  expect(amount(board, UserItemName.Energy)).toBe(10);
  await board.wait(1);
  expect(amount(board, UserItemName.Energy)).toBe(11);
  time.setNow(time.now() + 60 * 60_000);
  expect(amount(await createBoard({ store }), UserItemName.Energy)).toBe(41);
});

test('a delivery takes its parts, is on its way while the player is gone, and gives what was promised', async () => {
  const store = storeWith({ '0:0': 'delivery-1', '0:1': 'shipping-antiques-5', '0:2': 'tool-sculpt-2' });
  let board = await createBoard({ store });
  await board.drag([0, 1], [0, 0]);
  await board.drag([0, 2], [0, 0]);
  expect(picture(board)).toEqual({ '0:0': 'task delivery-1' });

  board.leave();
  time.setNow(time.now() + 10 * 60_000);
  board = await createBoard({ store });
  expect(picture(board)).toEqual({ '0:0': 'delivery-2' });
  for (let touch = 0; touch < 4; touch++) await board.touch(0, 0);
  expect(Object.values(picture(board)).sort()).toEqual([
    'delivery-1',
    'energy-1',
    'energy-1',
    'shipping-box-1',
  ]);
});

test('a player who pauses is shown two items to merge, until the next touch', async () => {
  const { heard, entries } = listenTo(MergeHelpSystem.STATE_HELP);
  const store = storeWith({ '0:0': 'tool-sculpt-1', '0:5': 'tool-sculpt-1', '5:5': 'tool-sculpt-2' });
  const board = await createBoard({ store, entries });
  for (let second = 1; second < 5; second++) await board.wait(1);
  expect(heard).toEqual([{ key: SimilarNotTaskMergeHelpStrategy.KEY, help: expect.anything() as Hint }]);
  expect([heard[0]!.help!.cell1!.id, heard[0]!.help!.cell2!.id]).toEqual(['0:5', '0:0']);
  await board.touch(5, 5);
  expect(heard.at(-1)).toEqual({ key: MergeHelpKey.Resources });
});

test('a button beside the board means the selected item, also when a merge pulled it to the next cell', async () => {
  const board = await createBoard({
    store: storeWith({ '0:0': 'tool-sculpt-1', '0:2': 'shipping-antiques-1', '0:3': 'tool-sculpt-1' }),
  });
  const { grid } = board;
  const [startCell, cell, beside] = [0, 2, 3].map((col) => grid.getCell(0, col)!);
  beside!.getComponent('render')!.node = { position: { x: 360, y: 0 }, destroy() {} };
  const drop = { grid, startCell, cell, entity: board.item(0, 0)!, position: { x: 299, y: 0 } };
  await board.input(Input.TYPE_DROP, drop, true);
  expect(picture(board)).toEqual({ '0:2': 'shipping-antiques-1', '0:3': 'tool-sculpt-2' });
  await board.input(SaleInputHandler.INPUT_TYPE_SALE);
  expect(picture(board)).toEqual({ '0:2': 'shipping-antiques-1' });
});

test('a generator that is held is tapped again and again', async () => {
  const board = await createBoard({ store: storeWith({ '4:3': 'shipping-box-4' }) });
  const { grid, cell, entity } = board.grid.placed('hold')[0]!;
  const count = () => Object.keys(picture(board)).length - 1;
  await board.input(Input.TYPE_HOLD_START, { grid, cell, entity });
  for (let i = 0; i < 6; i++) await board.wait(0.2);
  const given = count();
  expect(given).toBeGreaterThan(3);
  await board.input(Input.TYPE_HOLD_END, { grid, cell, entity });
  await board.wait(1);
  expect(count()).toBe(given);
});

test('behind the backdrop nothing can be touched, and a drag ends where it began', async () => {
  let lit = 'shipping-box-1';
  const BackdropEntityValidator = { validate: ({ type }: Entity) => type === lit };
  const store = storeWith({ '0:0': 'shipping-box-1', '0:1': 'tool-box-1' });
  const board = await createBoard({ store, entries: { BackdropEntityValidator } });
  expect(await board.touch(0, 1)).toBe(false);
  await board.drag([0, 0], [0, 1]);
  expect(picture(board)).toEqual({ '0:0': 'shipping-box-1', '0:1': 'tool-box-1' });
  lit = '';
  expect(await board.drag([0, 0], [5, 5])).toBe(false);
});

test('while something is shown only drops get through, and the game hears when it is over', async () => {
  let end = () => {};
  const animation = () => new FunctionAnimation(() => new Promise<void>((resolve) => (end = resolve)));
  const builder = new GameActionBuilder();
  builder.build = () => [[{ animation: animation() }]];
  const isOver = vi.fn();
  const MergeEventEmitter = new EventEmitter();
  MergeEventEmitter.on(MergePipelineSystemEvents.ANIMATION_END, isOver);
  const board = await createBoard({
    store: storeWith({ '4:3': 'shipping-box-4' }),
    entries: { Reactions: [[{ state: EmitSystem.STATE_EMIT, builder }]], MergeEventEmitter },
  });
  await board.touch(4, 3);
  await board.touch(4, 3);
  expect([await board.touch(4, 3), await board.drag([4, 3], [0, 0])]).toEqual([false, true]);
  expect([board.item(0, 0)?.type, board.game.isStandby()]).toEqual(['shipping-box-4', false]);
  expect(isOver).not.toHaveBeenCalled();
  end();
  await vi.waitFor(() => expect(isOver).toHaveBeenCalledOnce());
  expect([board.game.isStandby(), await board.touch(0, 0)]).toEqual([true, true]);
});

test('an error in a run is told, and costs only that run', async () => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  let isBroken = false;
  const render = () => {
    if (isBroken) throw new Error('broken');
  };
  const board = await createBoard({
    store: storeWith({ '4:3': 'shipping-box-4' }),
    entries: { Renderers: new Map([[PipelineSystem.STATE, { render }]]) },
  });
  await board.touch(4, 3);
  isBroken = true;
  await board.touch(4, 3);
  expect(told).toHaveBeenCalledOnce();
  await expect(board.game.process()).rejects.toThrow('broken');
  isBroken = false;
  await board.wait(1);
  expect(Object.keys(picture(board))).toHaveLength(2);
  told.mockRestore();
});
