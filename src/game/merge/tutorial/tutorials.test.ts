import { afterEach, beforeEach, expect, test } from 'vitest';
import { ActivationInputHandler } from '#board/systems/activation-system/ActivationInputHandler';
import { EntityPoolInputHandler } from '#board/systems/entity-pool-system/EntityPoolSystem';
import { InventoryInputHandler } from '#board/systems/inventory-system/InventoryInputHandler';
import { UnlockByResourceInputHandler } from '#board/systems/lock-system/UnlockByResourceInputHandler';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import type { Board } from '#game/testing/Board';
import { createBoard } from '#game/testing/createBoard';
import { storeWith } from '#game/testing/storeWith';
import { seededRandom, setRandom } from '#system/random';
import { time } from '#system/time';
import { MergeTutorialConfig } from './MergeTutorialConfig';

beforeEach(() => {
  time.setNow(Date.UTC(2026, 0, 1));
  setRandom(seededRandom('tutorials'));
});
afterEach(() => {
  time.setNow(null);
  setRandom();
});

const cellsOf = (board: Board, type: string) =>
  board.grid.placed('render').flatMap(({ entity, cell }) => (entity.type === type ? [cell] : []));

/** Merges two items. If one of them is under a web, the other one is dragged. */
async function merge(board: Board, type: string): Promise<void> {
  const [a, b] = cellsOf(board, type);
  const [from, to] = a!.getEntity()!.hasEnabledComponent('lock') ? [b!, a!] : [a!, b!];
  await board.drag([from.row, from.col], [to.row, to.col]);
}

async function touch(board: Board, type: string): Promise<void> {
  const [cell] = cellsOf(board, type);
  await board.touch(cell!.row, cell!.col);
}

const pop = (board: Board) => board.input(EntityPoolInputHandler.INPUT_TYPE_POP_ENTITY, { gridKey: 'tiles' });
const pay = (board: Board) => board.input(UnlockByResourceInputHandler.INPUT_TYPE);

test('a new player can complete the first tutorial, and can use the generator afterwards', async () => {
  const board = await createBoard();
  const progress = board.game.world.getComponent('tutorial')!;
  const seen: string[] = [];
  const note = () => seen.push(`${progress.key} ${progress.currentStepIndex + 1}`);
  for (const type of ['shipping-box-1', 'shipping-box-2', 'shipping-box-3']) {
    note();
    await merge(board, type);
  }
  note();
  const generator = cellsOf(board, 'shipping-box-4')[0]!.getEntity()!;
  for (let tap = 0; tap < 3; tap++) await touch(board, 'shipping-box-4');
  expect(generator.getComponent('emitOnTap')!.hasEntities).toBe(false);
  for (const type of ['shipping-antiques-1', 'shipping-antiques-2']) {
    note();
    await merge(board, type);
  }
  note();
  await board.handIn(board.orders.find(({ parts }) => 'shipping-antiques-3' in parts)!);

  expect(seen).toEqual([1, 2, 3, 4, 5, 6, 7].map((step) => `start ${step}`));
  expect(board.player.modules.tutorials.hasCompleted('start')).toBe(true);
  expect(generator.getComponent('emitOnTap')!.hasEntities).toBe(true);
});

interface Situation {
  items?: readonly string[];
  /** The items in the storage. */
  storage?: readonly string[];
  play(board: Board): Promise<unknown>;
}

const situations: Readonly<Record<string, Situation>> = {
  storage: { storage: ['ruby-1'], play: pop },
  mergeGenerator: {
    items: ['shipping-box-4', 'shipping-box-4', 'shipping-box-4'],
    play: (board) => merge(board, 'shipping-box-4'),
  },
  firstChest: {
    storage: ['chest-1'],
    async play(board) {
      await pop(board);
      await touch(board, 'chest-1');
      await board.input(ActivationInputHandler.INPUT_TYPE_ACTIVATE);
      // The chest opens only when the player pays, but the price is 0.
      await board.wait(3600);
      await touch(board, 'chest-1');
      await pay(board);
      expect(board.player.items.get(UserItemSpec.Resources, UserItemName.Crystal)).toMatchObject({
        amount: 100,
      });
      await touch(board, 'open-chest-1');
    },
  },
  inventory: {
    items: Array.from({ length: 63 }, () => 'egypt-item-9'),
    async play(board) {
      // The inventory is available from level 3.
      const { items } = board.player;
      items.charge([items.create({ spec: UserItemSpec.Resources, name: UserItemName.Level, amount: 2 })]);
      await board.wait(1);
      const { grid } = board;
      const cell = grid.getCell(0, 0)!;
      const entity = cell.getEntity()!;
      return board.input(InventoryInputHandler.INPUT_TYPE_ADD_ITEM, { grid, cell, entity });
    },
  },
  energy: {
    async play({ player: { items } }) {
      items.spend([items.create({ spec: UserItemSpec.Resources, name: UserItemName.Energy, amount: 100 })]);
    },
  },
  deliveryAddStart: { storage: ['delivery-1'], play: pop },
  deliveryFill: {
    items: ['shipping-antiques-2', 'shipping-antiques-2'],
    storage: ['delivery-1'],
    async play(board) {
      await board.player.goTo(5);
      await pop(board);
      const [plane] = cellsOf(board, 'delivery-1');
      await board.wait(1);
      // The tutorial shows the first item, but the panel hands in the nearest one.
      await board.drag([0, 1], [plane!.row, plane!.col]);
      await touch(board, 'delivery-1');
      await pay(board);
      await touch(board, 'delivery-2');
      await touch(board, 'delivery-2');
    },
  },
};

/** Returns the components of all items, by cell. */
const abilities = (board: Board) =>
  board.grid
    .placed('render')
    .map(({ cell, entity }) => [cell.id, entity.type, ...[...entity.components.keys()].sort()].join(' '));

test.each(Object.entries(situations))(
  '"%s" can be completed, and restores the components of all items',
  async (key, situation) => {
    const { items = [], storage = [], play } = situation;
    const places = items.map((type, index) => [`${Math.floor(index / 7)}:${index % 7}`, type] as const);
    const completedTutorials = Object.keys(MergeTutorialConfig).filter((other) => other !== key);
    const store = storeWith(Object.fromEntries(places), {
      entityPool: storage.map((type, index) => ({ id: `pool:${index}`, type, priority: 0 })),
      tutorials: { completedTutorials },
    });
    const board = await createBoard({ store });
    await play(board);
    await board.wait(1);
    await board.wait(1);
    await board.wait(1);
    expect(board.player.modules.tutorials.hasCompleted(key)).toBe(true);
    const left = abilities(board);
    await board.leave();
    expect(left).toEqual(abilities(await createBoard({ store })));
  },
);

test('a generator that the tutorial has disabled, but not merged, works again at the next visit', async () => {
  const completedTutorials = Object.keys(MergeTutorialConfig).filter((key) => key !== 'mergeGenerator');
  const generators = { '0:0': 'shipping-box-4', '0:1': 'shipping-box-4', '0:2': 'shipping-box-4' };
  const store = storeWith(generators, { tutorials: { completedTutorials } });
  const lesson = await createBoard({ store });
  await lesson.drag([0, 0], [0, 1]);
  await lesson.leave();

  const board = await createBoard({ store });
  const itemCount = () => board.grid.placed('render').length;
  const before = itemCount();
  for (let tap = 0; tap < 2; tap++) await board.touch(0, 2);
  expect(itemCount()).toBe(before + 1);
});
