import type { MetaModules } from '#framework/meta-game/MetaModules';
import { hasLevel } from '#game/player/hasLevel';
import { InventoryConfig } from '#game/shop/offers/InventoryConfig';
import { MergeLockTypes } from '../boardNames';
import type { Orders } from '../orders/createOrders';
import { EntityMetaModule } from './EntityMetaModule';
import { EntityPoolMetaModule, type EntityPoolMetaModuleOptions } from './EntityPoolMetaModule';
import { EntityProbabilityPresetMetaModule } from './EntityProbabilityPresetMetaModule';
import { EntityStateMetaModule } from './EntityStateMetaModule';
import { EntityTaskMetaModule, type EntityTaskMetaModuleOptions } from './EntityTaskMetaModule';
import { InventoryMetaModule } from './InventoryMetaModule';
import { OrderMetaModule } from './OrderMetaModule';
import { SyncEntityStateMetaModule } from './SyncEntityStateMetaModule';
import { TutorialMetaModule } from './TutorialMetaModule';

const INVENTORY_LEVEL = 3;

export interface BoardModulesOptions extends EntityPoolMetaModuleOptions {
  readonly orders: Orders;
  /** Returns the document "probability". */
  readonly getProbability: () => unknown;
  readonly deliveries?: EntityTaskMetaModuleOptions;
}

export type BoardMetaModules = Pick<
  MetaModules,
  | 'entities'
  | 'entityState'
  | 'syncEntityState'
  | 'entityPool'
  | 'inventory'
  | 'entityProbabilityPreset'
  | 'orders'
  | 'tutorials'
  | 'deliveryTasks'
>;

/** Creates the modules that store the player's board between two visits. */
export function boardModules({
  userItemManager,
  getCatalogue,
  orders,
  getProbability,
  deliveries,
}: BoardModulesOptions): BoardMetaModules {
  const entities = new EntityMetaModule();
  const entityState = new EntityStateMetaModule();
  return {
    entities,
    entityState,
    syncEntityState: new SyncEntityStateMetaModule({
      entities,
      entityState,
      lockTypes: [MergeLockTypes.Web],
    }),
    entityPool: new EntityPoolMetaModule({ userItemManager, getCatalogue }),
    inventory: new InventoryMetaModule({
      userItemManager,
      entities,
      startSlotCount: InventoryConfig.startInventorySlotCount,
      availability: {
        check: () => hasLevel(userItemManager, INVENTORY_LEVEL),
      },
    }),
    entityProbabilityPreset: new EntityProbabilityPresetMetaModule({ getPresets: getProbability }),
    orders: new OrderMetaModule(orders),
    tutorials: new TutorialMetaModule(),
    deliveryTasks: new EntityTaskMetaModule(deliveries),
  };
}
