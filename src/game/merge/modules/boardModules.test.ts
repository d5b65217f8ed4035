import { expect, test, vi } from 'vitest';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import { MemoryPlayer } from '#game/testing/MemoryPlayer';
import { newItems } from '#game/testing/newItems';
import { EntityLocation } from '../boardNames';
import type { ItemCatalogue } from '../items/itemFamilies';
import { MergeProbabilityConfig } from '../items/MergeProbabilityConfig';
import { EntityPoolMetaModule } from './EntityPoolMetaModule';
import { EntityState, EntityStateMetaModule } from './EntityStateMetaModule';

/** Opens the modules of a player with this saved progress. `stored` contains everything that is saved afterwards. */
async function open(saved: Record<string, unknown> = {}, items = newItems()) {
  const stored = structuredClone(saved);
  const save = vi.fn(async (record: object) => void Object.assign(stored, structuredClone(record)));
  const player = await MemoryPlayer.open({ items, service: { syncData: async () => saved, save } });
  return { ...player.modules, player, items, stored, save };
}

const give = (items: UserItemManager, spec: UserItemSpec, name: string, amount = 1) =>
  items.charge([items.create({ spec, name, amount })]);

const item = (id: string, type = 'coin-1', components = {}) => ({
  id,
  type,
  components,
  location: { id: EntityLocation.Grid, position: [0, 0] as const },
});

test('items that the player is given go to the storage, even if they were given earlier', async () => {
  const items = newItems();
  give(items, UserItemSpec.Entities, 'chest-1', 3);
  const { entityPool, stored } = await open({}, items);
  give(items, UserItemSpec.Entities, 'chest-1');
  expect(items.getSpec(UserItemSpec.Entities)).toEqual([]);
  entityPool.addEntity('ruby-1', 1);
  entityPool.addEntity('ruby-2', 1);
  expect(stored.entityPool).toEqual(entityPool.serialize());
  const types = Array.from({ length: 5 }, () => entityPool.popEntity()?.type);
  expect(types).toEqual(['ruby-2', 'ruby-1', 'chest-1', 'chest-1', undefined]);
  expect(stored.entityPool).toEqual([]);
});

test('an item of another catalogue stays in the storage until that catalogue is used', () => {
  let catalogue: ItemCatalogue = {};
  const storage = new EntityPoolMetaModule({ userItemManager: newItems(), getCatalogue: () => catalogue });
  storage.addEntity('tea-1');
  expect([storage.popEntity(), storage.size]).toEqual([null, 0]);
  catalogue = { 'tea-1': { id: '1' } };
  expect([storage.popEntity()?.type, storage.size]).toEqual(['tea-1', 0]);
});

test('the inventory is available from level 3, and accepts as many items as it has slots', async () => {
  const items = newItems();
  give(items, UserItemSpec.Inventory, UserItemName.FreeInventorySlot);
  const { inventory, entities, player, stored } = await open({}, items);
  give(items, UserItemSpec.Resources, UserItemName.Level);
  expect(inventory.isAvailable).toBe(false);
  give(items, UserItemSpec.Resources, UserItemName.Level);
  expect(inventory.isAvailable).toBe(true);

  for (const id of ['1', '2', '3', '4', '5', '6', '7']) entities.addEntity(item(id));
  expect(['1', 'unknown', '2', '3', '4', '5', '6'].map((id) => inventory.addEntity(id))).toEqual([
    ...[true, false, true, true, true, true],
    false,
  ]);
  for (let bought = 0; bought < 2; bought++) give(items, UserItemSpec.Inventory, UserItemName.InventorySlot);
  expect(stored.inventory).toEqual({ slotCount: 6, extraSlotCount: 1 });
  expect(inventory.addEntity('6')).toBe(true);
  expect([inventory.takeEntity('1')?.id, inventory.takeEntity('unknown')]).toEqual(['1', null]);
  expect(inventory.getInventoryEntities().map((stored) => stored?.id)).toEqual([
    ...['2', '3', '4', '5', '6'],
    ...[undefined, undefined],
  ]);

  const again = await open(stored);
  expect(again.player.storedItems).toEqual(player.storedItems);
  expect(again.inventory.totalSlotCount).toBe(7);
});

test('a type is known when it has been on the board without a web', async () => {
  const { entities, entityState, stored, save } = await open();
  const isNew = vi.fn();
  entityState.events.on(EntityStateMetaModule.EVENT_ADD_NEW_ENTITY, isNew);
  entities.addEntity(item('1', 'coin-1', { lock: { type: 'web' } }));
  expect(entityState.getState('coin-1')).toBe(0);
  for (const id of ['2', '3']) entities.addEntity(item(id, 'coin-1', { lock: { type: 'bubble' } }));
  expect(isNew.mock.calls).toEqual([[{ entity: 'coin-1' }]]);
  entityState.addState('coin-1', EntityState.RewardedOpened);
  expect(stored.entityState).toEqual({ 'coin-1': EntityState.Opened | EntityState.RewardedOpened });
  save.mockClear();
  entityState.addState('coin-1', EntityState.Opened);
  expect(save).not.toHaveBeenCalled();
});

test('one damaged state of an item does not affect the others, and is not saved again', async () => {
  const warning = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { entityState, stored } = await open({ entityState: { 'coin-1': 'known', 'ruby-1': 6 } });
  expect(entityState.getState('ruby-1')).toBe(6);
  entityState.sync();
  expect(stored.entityState).toEqual({ 'ruby-1': 6 });
  expect(warning).toHaveBeenCalledOnce();
  warning.mockRestore();
});

test('deliveries, prepared contents and tutorials continue where the player left', async () => {
  const first = await open();
  expect(first.stored.deliveryTasks).toEqual({ type: 'common', taskId: 0 });
  const [entityKey, other] = Object.keys(MergeProbabilityConfig) as [string, string];
  first.entityProbabilityPreset.setState({ entityKey, presetIndex: 2 });
  first.entityProbabilityPreset.sync();
  first.deliveryTasks.setData({ type: '2', taskId: 5 });
  first.tutorials.addCompleted('start');
  first.tutorials.setTutorialState({ key: 'storage', currentStepIndex: 1 });
  first.tutorials.sync();
  first.save.mockClear();
  first.tutorials.sync();
  expect(first.save).not.toHaveBeenCalled();

  const again = await open(first.stored);
  expect(again.entityProbabilityPreset.getStates()).toMatchObject({ [entityKey]: 2, [other]: 0 });
  expect(again.deliveryTasks.serialize()).toEqual({ type: '2', taskId: 5 });
  expect(again.tutorials.hasCompleted('start')).toBe(true);
  expect(again.tutorials.getTutorialState()).toEqual({ key: 'storage', currentStepIndex: 1 });
});
