import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { Entity } from '#board/entities/Entity';
import type { ProbabilityTable } from '#board/entities/EntityProbability';
import type { PushedStateName } from '#board/entities/State';
import { Input } from '#board/input/Input';
import { ActivationInputHandler } from '#board/systems/activation-system/ActivationInputHandler';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import { EntityPoolInputHandler } from '#board/systems/entity-pool-system/EntityPoolSystem';
import { reaction } from '#board/systems/game-action/reaction';
import { InventoryInputHandler } from '#board/systems/inventory-system/InventoryInputHandler';
import { UnlockByResourceInputHandler } from '#board/systems/lock-system/UnlockByResourceInputHandler';
import type { Hint } from '#board/systems/merge-help-system/MergeHelpStrategy';
import { MergeHelpSystem } from '#board/systems/merge-help-system/MergeHelpSystem';
import { SimilarNotTaskMergeHelpStrategy } from '#board/systems/merge-help-system/SimilarMergeHelpStrategy';
import { rendering } from '#board/systems/render-system/RenderSystem';
import { SaleInputHandler } from '#board/systems/sale-system/SaleInputHandler';
import { SyncStateSystem } from '#board/systems/sync-state-system/SyncStateSystem';
import type { TaskFields } from '#board/tasks/Task';
import { EventEmitter } from '#core/events/EventEmitter';
import { EntityLocation, MergeHelpKey, MergePipelineSystemEvents } from '#game/merge/boardNames';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import { seededRandom, setRandom } from '#system/random';
import { time } from '#system/time';
import type { Board } from './Board';
import { createBoard } from './createBoard';
import { readContent } from './readContent';
import { storeWith } from './storeWith';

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

/** Returns all items except boxes, by cell. Locked items are followed by the type of their lock. */
const picture = ({ grid }: Board) =>
  Object.fromEntries(
    grid.placed('render').flatMap(({ cell, entity }) => {
      const lock = entity.getComponent('lock');
      return /^box-/.test(entity.type) ? [] : [[cell.id, lock ? `${lock.type} ${entity.type}` : entity.type]];
    }),
  );

/** Collects what the systems announce under a name, which is normally for the screen. */
function listenTo<Item>(name: PushedStateName<Item>) {
  const heard: Item[] = [];
  const render = (records: readonly Item[]) => void heard.push(...records);
  return { heard, createScreen: () => ({ Renderers: [rendering(name, { render })] }) };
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

test('a generator fills the cells around it, and begins with the nearest ones', async () => {
  const board = await createBoard({ store: storeWith({ '4:3': 'shipping-box-4' }) });
  await board.touch(4, 3);
  const filled: string[] = [];
  for (let tap = 0; tap < 9; tap++) {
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
])('with %s a generator refuses only once and costs nothing', async (_, items, energy) => {
  const { heard: refusals, createScreen } = listenTo(EmitSystem.STATE_VALIDATE_ERROR);
  const board = await createBoard({ store: storeWith(items), createScreen });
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

/** Merges items until one of the merges creates an additional item in a bubble. */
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

test('a bubble that the player ignores bursts and leaves a coin', async () => {
  const { board, cell } = await blowBubble();
  await board.wait(59);
  expect(cell.getEntity()!.type).toBe('shipping-antiques-13');
  await board.wait(1);
  expect(cell.getEntity()!.type).toBe('coin-1');
});

test('an item from a bubble that was paid stays, even if the player leaves at once', async () => {
  const { store, board, cell } = await blowBubble();
  board.player.items.charge([board.player.items.create(resource(UserItemName.Crystal, 1000))]);
  await board.touch(cell.row, cell.col);
  await board.input(UnlockByResourceInputHandler.INPUT_TYPE);
  await board.leave();

  const later = await createBoard({ store });
  await later.wait(60);
  const item = later.item(cell.row, cell.col)!;
  expect([item.type, item.getComponent('lock')]).toEqual(['shipping-antiques-13', null]);
});

test('the first chest contains the prepared items, even if the player leaves before opening it completely', async () => {
  const store = storeWith({ '4:3': 'chest-1' });
  let board = await createBoard({ store });
  await board.touch(4, 3);
  await board.input(ActivationInputHandler.INPUT_TYPE_ACTIVATE);
  await board.wait(8 * 60);
  expect(picture(board)).toEqual({ '4:3': 'open-chest-1' });

  await board.touch(4, 3);
  await board.touch(4, 3);
  await board.leave();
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

test.each(['on the board', 'in the inventory'])(
  'a generator %s has the same charge at the next visit, and what was restored since',
  async (place) => {
    const store = storeWith({ '4:3': 'souvenir-box-5' });
    let board = await createBoard({ store });
    for (let touch = 0; touch < 5; touch++) await board.touch(4, 3);
    // With full energy, nothing else causes the board to be saved.
    board.player.items.charge([board.player.items.create(resource(UserItemName.Energy, 5))]);
    for (let minute = 0; minute < 8; minute++) await board.wait(60);
    const { grid } = board;
    const cell = grid.getCell(4, 3)!;
    const generator = cell.getEntity()!;
    const left = generator.serialize();
    expect(generator.getComponent('charge')!.restored).toBeGreaterThan(0);
    if (place === 'in the inventory')
      await board.input(InventoryInputHandler.INPUT_TYPE_ADD_ITEM, { grid, cell, entity: generator });
    await board.leave();
    board = await createBoard({ store });
    if (place === 'in the inventory')
      await board.input(InventoryInputHandler.INPUT_TYPE_GET_ITEM, { entityId: left.id, gridKey: 'tiles' });
    expect(board.grid.placed('charge').map(({ entity }) => entity.serialize())).toEqual([left]);
  },
);

test('a generator from the inventory costs at once what its missing charge is worth', async () => {
  const board = await createBoard({ store: storeWith({ '4:3': 'souvenir-box-5' }) });
  for (let touch = 0; touch < 9; touch++) await board.touch(4, 3);
  const { grid } = board;
  const cell = grid.getCell(4, 3)!;
  const generator = cell.getEntity()!;
  const price = () => {
    const prices = grid.placed('charge')[0]?.entity.getComponent('unlockByResource');
    return prices?.getUnlockResource('lockByChargeSpend')?.amount;
  };
  expect(price()).toBe(72);
  await board.input(InventoryInputHandler.INPUT_TYPE_ADD_ITEM, { grid, cell, entity: generator });
  await board.input(InventoryInputHandler.INPUT_TYPE_GET_ITEM, { entityId: generator.id, gridKey: 'tiles' });
  expect(price()).toBe(72);
});

test('a seedling that has grown stays grown', async () => {
  const store = storeWith({ '4:3': 'seedbag-bush-1' });
  let board = await createBoard({ store });
  expect(picture(board)).toEqual({ '4:3': 'timer seedbag-bush-1' });
  await board.wait(5);
  for (let visit = 0; visit < 2; visit++) {
    await board.leave();
    board = await createBoard({ store });
    expect(picture(board)).toEqual({ '4:3': 'seedbag-bush-1' });
  }
});

test('unknown items from a later version of the game stay in their cells, and block no other cell', async () => {
  const board = await createBoard({ store: storeWith({ '4:3': 'ruby-1' }) });
  const { entities, entityPool, inventory } = board.player.modules;
  const later = {
    id: 'later',
    type: 'of-a-later-version',
    components: {},
    location: { id: EntityLocation.Grid },
  };
  entities.addEntity(later);
  inventory.addEntity(later.id);
  for (const type of ['coin-1', later.type]) entityPool.addEntity(type);
  await board.input(InventoryInputHandler.INPUT_TYPE_GET_ITEM, { entityId: later.id, gridKey: 'tiles' });
  for (let tap = 0; tap < 2; tap++)
    await board.input(EntityPoolInputHandler.INPUT_TYPE_POP_ENTITY, { gridKey: 'tiles' });
  expect(Object.values(picture(board)).sort()).toEqual(['coin-1', 'ruby-1']);
  expect(board.player.storedItems.map(({ id }) => id)).toEqual([later.id]);
  expect(entityPool.getEntities()).toEqual([]);
  expect(entityPool.serialize().map(({ type }) => type)).toEqual([later.type]);
});

test.each([
  ['an empty cell', 'ruby-1', [0, 5], { '0:5': 'tool-sculpt-1' }, []],
  [
    'an equal item: they merge, and open the box beside them',
    'tool-sculpt-1',
    [0, 0],
    { '0:0': 'tool-sculpt-2', '1:0': 'web shipping-jewelry-3' },
    [],
  ],
  ['another one, which takes its slot', 'ruby-1', [0, 0], { '0:0': 'tool-sculpt-1' }, ['ruby-1']],
  ['the plane, which cannot make room', 'delivery-1', [0, 0], { '0:0': 'delivery-1' }, ['tool-sculpt-1']],
] as const)('an item from the inventory goes onto %s', async (_, other, [row, col], shown, stored) => {
  const board = await createBoard({
    store: storeWith({ '0:0': other, '0:6': 'tool-sculpt-1', '1:0': 'box-1' }),
  });
  const { grid } = board;
  const cell = grid.getCell(0, 6)!;
  const entity = cell.getEntity()!;
  await board.input(InventoryInputHandler.INPUT_TYPE_ADD_ITEM, { grid, cell, entity });
  const targetCell = grid.getCell(row, col)!;
  await board.input(InventoryInputHandler.INPUT_TYPE_GET_ITEM, {
    entityId: entity.id,
    gridKey: 'tiles',
    targetCell,
  });
  expect(picture(board)).toMatchObject(shown);
  expect(board.player.storedItems.map(({ type }) => type)).toEqual(stored);
});

test('nothing has to wait because the clock was fast before', async () => {
  const store = storeWith({ '0:0': 'souvenir-box-5', '0:6': 'chest-1', '0:3': 'shipping-antiques-3' });
  time.setNow(START + 30 * 24 * 3_600_000);
  let board = await createBoard({ store });
  const places = board.orders.length;
  await board.handIn(board.orders[0]!);
  await board.touch(0, 6);
  await board.input(ActivationInputHandler.INPUT_TYPE_ACTIVATE);
  for (let touch = 0; touch < 5; touch++) await board.touch(0, 0);
  await board.leave();

  time.setNow(START);
  board = await createBoard({ store });
  const energy = amount(board, UserItemName.Energy)!;
  for (let minute = 0; minute < 60; minute++) await board.wait(60);
  expect(picture(board)).toMatchObject({ '0:0': 'souvenir-box-5', '0:6': 'open-chest-1' });
  expect(board.item(0, 0)!.getComponent('charge')!.currentPartCount).toBeGreaterThan(0);
  expect(board.orders).toHaveLength(places);
  expect(amount(board, UserItemName.Energy)).toBeGreaterThan(energy);
});

test('two quick taps on the card of an order pay only once', async () => {
  const board = await createBoard({ store: storeWith({ '0:0': 'shipping-antiques-3' }) });
  const [order] = board.orders;
  await Promise.all([board.handIn(order!), board.handIn(order!)]);
  expect(picture(board)).toEqual({});
  expect(amount(board, UserItemName.Coin)).toBe(10 + order!.reward[0]!.amount!);
});

test('a completed order ends the selection, so that the sale button does nothing until the next touch', async () => {
  const board = await createBoard({
    store: storeWith({ '0:0': 'shipping-antiques-3', '0:1': 'shipping-antiques-7' }),
  });
  await board.touch(0, 1);
  await board.handIn(board.orders[0]!);
  const coins = amount(board, UserItemName.Coin)!;
  await board.input(SaleInputHandler.INPUT_TYPE_SALE);
  expect([picture(board), amount(board, UserItemName.Coin)]).toEqual([
    { '0:1': 'shipping-antiques-7' },
    coins,
  ]);
  await board.touch(0, 1);
  await board.input(SaleInputHandler.INPUT_TYPE_SALE);
  expect(picture(board)).toEqual({});
  expect(amount(board, UserItemName.Coin)).toBeGreaterThan(coins);
});

test('the player gets one energy every two minutes, even while away', async () => {
  const store = storeWith({});
  const board = await createBoard({ store });
  await board.wait(1000);
  board.player.items.spend([board.player.items.create(resource(UserItemName.Energy, 90))]);
  await board.wait(119);
  expect(amount(board, UserItemName.Energy)).toBe(10);
  await board.wait(1);
  expect(amount(board, UserItemName.Energy)).toBe(11);
  time.setNow(time.now() + 60 * 60_000);
  const again = await createBoard({ store });
  await again.wait(0);
  expect(amount(again, UserItemName.Energy)).toBe(41);
});

test('a delivery takes its parts, continues while the player is away, and brings the promised items', async () => {
  const [delivery] = readContent<Required<TaskFields<ProbabilityTable>>[]>('tasks/delivery/tasks')!;
  const list = (items: [type: string, count: number][]) =>
    items.flatMap(([type, count]) => Array<string>(count).fill(type));
  const parts = list(Object.entries(delivery!.parts));
  const promised = list(Object.entries(delivery!.reward[0]!).map(([type, { amount = 0 }]) => [type, amount]));

  const places = parts.map((part, col) => [`1:${col}`, part] as const);
  const store = storeWith({ '0:0': 'delivery-1', ...Object.fromEntries(places) });
  let board = await createBoard({ store });
  for (const col of parts.keys()) await board.drag([1, col], [0, 0]);
  expect(picture(board)).toEqual({ '0:0': 'task delivery-1' });

  await board.leave();
  time.setNow(time.now() + delivery!.payload.timer!.duration);
  board = await createBoard({ store });
  expect(picture(board)).toEqual({ '0:0': 'delivery-2' });
  for (let touch = 0; touch <= promised.length; touch++) await board.touch(0, 0);
  expect(Object.values(picture(board)).sort()).toEqual([...promised, 'delivery-1'].sort());
});

test('a player who pauses sees two items to merge, until the next touch', async () => {
  const { heard, createScreen } = listenTo(MergeHelpSystem.STATE_HELP);
  const store = storeWith({ '0:0': 'tool-sculpt-1', '0:5': 'tool-sculpt-1', '5:5': 'tool-sculpt-2' });
  const board = await createBoard({ store, createScreen });
  for (let second = 1; second < 5; second++) await board.wait(1);
  expect(heard).toEqual([{ key: SimilarNotTaskMergeHelpStrategy.KEY, help: expect.anything() as Hint }]);
  expect([heard[0]!.help!.cell1!.id, heard[0]!.help!.cell2!.id]).toEqual(['0:5', '0:0']);
  await board.touch(5, 5);
  expect(heard.at(-1)).toEqual({ key: MergeHelpKey.Resources });
});

test('a button beside the board refers to the selected item, even if a merge has moved it to the next cell', async () => {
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

test('a generator that is held is tapped repeatedly', async () => {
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

test('holding a generator ends when it is empty', async () => {
  const board = await createBoard({ store: storeWith({ '4:3': 'shipping-box-4' }) });
  const { grid, cell, entity } = board.grid.placed('hold')[0]!;
  const charge = entity.getComponent('charge')!;
  entity.getComponent('lockOnChargeSpend')!.currentEmitCount = charge.maxPartCount - 1;
  // The first charges return at once, but the last one takes some time.
  charge.totalRestored = charge.maxPartCount * (charge.partRestoreDurations.length - 1);
  charge.currentPartCount = 1;
  await board.input(Input.TYPE_HOLD_START, { grid, cell, entity });
  for (let i = 0; i < 3; i++) await board.wait(0.2);
  expect([charge.currentPartCount, board.game.world.getComponent('holdInput')]).toEqual([0, null]);
});

test('while the backdrop is shown, items cannot be touched, and a drag ends where it began', async () => {
  let lit = 'shipping-box-1';
  const BackdropEntityValidator = { validate: ({ type }: Entity) => type === lit };
  const store = storeWith({ '0:0': 'shipping-box-1', '0:1': 'tool-box-1' });
  const board = await createBoard({ store, createScreen: () => ({ BackdropEntityValidator }) });
  expect(await board.touch(0, 1)).toBe(false);
  await board.drag([0, 0], [0, 1]);
  expect(picture(board)).toEqual({ '0:0': 'shipping-box-1', '0:1': 'tool-box-1' });
  lit = '';
  expect(await board.drag([0, 0], [5, 5])).toBe(false);
});

test('during an animation only drops are accepted, and the game is informed of its end', async () => {
  let end = () => {};
  const animation = () => new FunctionAnimation(() => new Promise<void>((resolve) => (end = resolve)));
  const builder = { build: () => [[{ animation: animation() }]] };
  const isOver = vi.fn();
  const MergeEventEmitter = new EventEmitter();
  MergeEventEmitter.on(MergePipelineSystemEvents.ANIMATION_END, isOver);
  const board = await createBoard({
    store: storeWith({ '4:3': 'shipping-box-4' }),
    surroundings: { MergeEventEmitter },
    createScreen: () => ({ Reactions: [[reaction(EmitSystem.STATE_EMIT, builder)]] }),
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

test('an error in a run is reported, and stops only this run', async () => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  const board = await createBoard({ store: storeWith({ '4:3': 'shipping-box-4' }) });
  await board.touch(4, 3);
  const broken = vi.spyOn(board.game.needSystem(SyncStateSystem), 'process').mockImplementation(() => {
    throw new Error('broken');
  });
  await board.touch(4, 3);
  expect(told).toHaveBeenCalledOnce();
  await expect(board.game.process()).rejects.toThrow('broken');
  broken.mockRestore();
  await board.wait(1);
  expect(Object.keys(picture(board))).toHaveLength(2);
  told.mockRestore();
});
