import { ByConfigEntityFinder } from '#board/finders/ByConfigEntityFinder';
import type { EventEmitter } from '#core/events/EventEmitter';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { amountOf } from '#game/player/amountOf';
import { UserItemName } from '#game/player/UserItemConfig';
import { nextSlotOf } from '#game/shop/offers/nextSlotOf';
import { InventoryMetaModuleAdapter } from '../inventory/InventoryMetaModuleAdapter';
import type { BoardMetaModules } from '../modules/boardModules';
import type { BoardStory, BoardSurroundings } from './BoardSurroundings';

export interface PlayerSurroundingsOptions
  extends
    BoardStory,
    Pick<
      BoardSurroundings,
      | 'Documents'
      | 'Autosave'
      | 'UserItemManager'
      | 'EntityCollection'
      | 'EntityInfoProducer'
      | 'MergeEventEmitter'
    > {
  MetaModules: BoardMetaModules & Pick<MetaModules, 'offers'>;
  /** The application's emitter. */
  EventEmitter: EventEmitter;
}

/** Completes the surroundings of a board for the current player. */
export function playerSurroundings({
  EventEmitter,
  ...player
}: PlayerSurroundingsOptions): BoardSurroundings {
  const { MetaModules, UserItemManager, EntityInfoProducer } = player;
  const { inventory, entities, orders, offers } = MetaModules;
  return {
    ...player,
    InventoryAdapter: new InventoryMetaModuleAdapter({
      getInventory: () => inventory,
      entities,
      eventEmitter: EventEmitter,
    }),
    OrderCollection: orders.getCollection(),
    EntityFinder: new ByConfigEntityFinder({ entityInfoProducer: EntityInfoProducer }),
    NoEnergyCondition: {
      check: () => amountOf(UserItemManager, UserItemName.Energy) === 0,
    },
    InventoryActionCondition: {
      check: () => inventory.isAvailable && (inventory.hasFreeSlot() || nextSlotOf(offers) !== null),
    },
  };
}
