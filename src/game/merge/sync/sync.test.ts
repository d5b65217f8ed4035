import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Grid } from '#board/entities/Grid';
import { DestroySystem } from '#board/systems/DestroySystem';
import { InventorySystem } from '#board/systems/inventory-system/InventorySystem';
import { ReplaceInventorySystem } from '#board/systems/inventory-system/ReplaceInventorySystem';
import type { GridData } from '#board/systems/load/GridData';
import { GridDataLoader } from '#board/systems/load/GridDataLoader';
import { LoadSystem } from '#board/systems/load/LoadSystem';
import { SyncStateSystem } from '#board/systems/sync-state-system/SyncStateSystem';
import { TestBoard } from '#board/testing/TestBoard';
import { EventEmitter } from '#core/events/EventEmitter';
import { MemoryPlayer } from '#game/testing/MemoryPlayer';
import { newItems } from '#game/testing/newItems';
import { time } from '#system/time';
import { InventoryMetaModuleAdapter } from '../inventory/InventoryMetaModuleAdapter';
import { builtInEntityTypes } from '../items/builtInEntityTypes';
import { entityTemplates } from '../items/entityTemplates';
import { createSyncAdapter } from './createSyncAdapter';
import { GridSyncHandler } from './GridSyncHandler';

beforeEach(() => time.setNow(0));
afterEach(() => time.setNow(null));

const entities = { ...builtInEntityTypes, 'box-1': {}, 'box-2': {} };
const emptyBoard: GridData = { rows: 9, cols: 7 };

/** The saved progress of the player by module, as text. */
type Store = Map<string, string>;

const openPlayer = (store: Store) =>
  MemoryPlayer.open({
    items: newItems(),
    service: {
      syncData: async () =>
        Object.fromEntries([...store].map(([key, text]) => [key, JSON.parse(text) as unknown])),
      save: async (record: object) => {
        for (const [key, value] of Object.entries(record)) store.set(key, JSON.stringify(value));
      },
    },
  });

async function setUp(picture = '', { store = new Map() as Store, startingBoard = emptyBoard } = {}) {
  const board = new TestBoard(picture, { entities, componentTemplates: entityTemplates });
  const { world, entitySystem } = board;
  const player = await openPlayer(store);
  const { modules } = player;
  const eventEmitter = new EventEmitter();
  const gridSyncHandler = new GridSyncHandler({ entities: modules.entities, catalogue: {}, ...emptyBoard });
  const sync = new SyncStateSystem({
    world,
    syncAdapter: createSyncAdapter({ modules, gridSyncHandler, startingBoard }),
    syncStates: [DestroySystem.STATE_DESTROY],
  });
  const inventory = new InventorySystem({
    world,
    entitySystem,
    inventoryAdapter: new InventoryMetaModuleAdapter({
      getInventory: () => modules.inventory,
      entities: modules.entities,
      eventEmitter,
    }),
    inventoryStrategy: { updateFilledCell: () => false },
  });
  const run = () => board.run(inventory, sync);
  const change = () => {
    world.pushState(DestroySystem.STATE_DESTROY, { entity: board.factory.create('a1') });
    return run();
  };
  const load = () => {
    const loader = new GridDataLoader({ world, entitySystem, postHandlers: [gridSyncHandler] });
    loader.load('tiles', sync.load()!.tiles as GridData);
    return world.getComponent('tiles')!.grid.filterEntities(() => true);
  };
  return { board, world, player, store, sync, eventEmitter, run, change, load };
}

test('a saved board is restored, and its closed boxes are updated to the current starting board', async () => {
  const { board, store, change } = await setUp('a1 a2 a2 a3');
  board.put('box-1', 1, 0, { id: 'box', box: { entities: { a1: {} } } });
  board.put('a1', 1, 1, { id: 'webbed', web: {} });
  board.put('a1', 1, 2, { id: 'free' });
  change();
  board.cell(0, 1).setEntity(null);
  change();

  const boxOf = (type: string) => ({
    type: 'box-2',
    box: { entities: { [type]: { options: { web: {} } } } },
  });
  const startingBoard = {
    ...emptyBoard,
    cells: [0, 1, 2].map((col) => ({ row: 1, col, entity: boxOf('b1') })),
  };
  const again = await setUp('', { store, startingBoard });
  expect(again.load().map(({ id, type }) => `${type} ${id}`)).toEqual([
    'a1 id1',
    'a2 id3',
    'a3 id4',
    'box-2 box',
    'b1 webbed',
    'a1 free',
  ]);
  const { grid } = again.world.getComponent('tiles')!;
  expect(grid.getCell(1, 1)?.getEntity()?.getComponent('lock')?.type).toBe('web');
});

test('two items that were saved in the same cell are both restored', async () => {
  const { player, sync } = await setUp();
  for (const id of ['first', 'second'])
    player.modules.entities.addEntity({
      id,
      type: 'a1',
      components: {},
      location: { id: 0, position: [0, 0] },
    });
  player.modules.entities.sync();
  const { cells } = sync.load()!.tiles as GridData;
  expect(cells!.map(({ row, col, entity }) => [row, col, entity!.id])).toEqual([
    [0, 0, 'first'],
    [0, 1, 'second'],
  ]);
});

test('items that this board cannot show stay saved unchanged', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const at = (...position: [row: number, col: number]) => ({ id: 0, position });
  const strange = [
    { id: 'later', type: 'of-a-later-version', components: { lock: { a: 1 } }, location: at(0, 0) },
    { id: 'beside', type: 'a1', components: {}, location: at(0, 7) },
    { id: 'nowhere', type: 'a1', components: {}, location: { id: 0 } },
    { id: 'damaged', type: 'a1', components: {}, location: { id: 0, position: { row: 0 } } },
    { id: 'lost', type: 'a1', components: {} },
  ];
  const known = { id: 'known', type: 'a1', components: {}, location: at(0, 1) };
  const { load, change, board, store } = await setUp('', {
    store: new Map([['entities', JSON.stringify([...strange, known])]]),
  });
  expect(load().map(({ id }) => id)).toEqual(['known']);
  expect(warn).toHaveBeenCalledOnce();
  warn.mockRestore();
  board.world.getComponent('tiles')!.grid.getCell(0, 1)!.setEntity(null);
  change();
  expect(JSON.parse(store.get('entities')!)).toEqual(strange);
});

test('a board that has not been loaded is not saved', async () => {
  const { store, change } = await setUp('a1');
  change();
  const next = await setUp('', { store });
  next.world.getComponent('tiles')!.grid = new Grid();
  next.change();
  expect([...(await openPlayer(store)).modules.entities.getEntityIds()]).toEqual(['id1']);
});

test('items can be moved to the inventory and back, each of them once', async () => {
  const { board, world, player, eventEmitter, run, change } = await setUp('a1 a2 b1 b2 a1 . rock');
  const isFull = vi.fn();
  eventEmitter.on(InventoryMetaModuleAdapter.EVENT_NO_ADD, isFull);
  change();
  const put = (col: number) => {
    world.setState(InventorySystem.STATE_DO_ADD_ITEM, board.spot(0, col));
    return run();
  };
  const first = board.spot(0, 0);
  for (const col of [0, 1, 2, 3]) put(col);
  // A late input finds the item gone from its cell.
  world.setState(InventorySystem.STATE_DO_ADD_ITEM, first);
  expect(run().has(InventorySystem.STATE_ADD_ITEM)).toBe(false);
  expect(put(4).has(InventorySystem.STATE_NO_ADD_ITEM)).toBe(true);
  expect(put(6).has(InventorySystem.STATE_INVALID_ITEM)).toBe(true);
  expect(isFull).toHaveBeenCalledOnce();
  expect(board.picture).toBe('. . . . a1 . rock');
  expect(player.storedItems.map(({ id }) => id)).toEqual(['id1', 'id2', 'id3', 'id4']);

  const take = (entityId: string) => {
    world.setState(InventorySystem.STATE_DO_GET_ITEM, { entityId, gridKey: 'tiles' });
    return run();
  };
  expect(take('id2').state(InventorySystem.STATE_GET_ITEM)?.entity).toMatchObject({ id: 'id2', type: 'a2' });
  expect(take('id2').has(InventorySystem.STATE_NO_GET_ITEM)).toBe(true);
  expect(board.grid.filterEntities(({ id }) => id === 'id2')).toHaveLength(1);

  board.grid.filterCells((cell) => cell.isEmpty).forEach(({ row, col }) => board.put('b1', row, col));
  expect(take('id1').has(InventorySystem.STATE_NO_EMPTY_CELL)).toBe(true);
  expect(player.storedItems.map(({ id }) => id)).toEqual(['id1', 'id3', 'id4']);
});

test('a replaced item comes last in the inventory', async () => {
  const { board, world, player, change } = await setUp('a1 b1');
  change();
  for (const id of ['id1', 'id2']) player.modules.inventory.addEntity(id);
  const replace = new ReplaceInventorySystem({
    world,
    getInventoryItems: () => player.storedItems,
    items: player.modules.entities,
    entityFactory: board.factory,
    getReplacement: (type) => (type === 'a1' ? 'a2' : null),
    triggerStates: [LoadSystem.STATE],
  });
  board.run(replace);
  world.setState(LoadSystem.STATE, world);
  board.run(replace);
  expect(player.storedItems.map(({ type }) => type)).toEqual(['b1', 'a2']);
});
