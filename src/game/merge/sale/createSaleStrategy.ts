import { EntityLocation, MergeLockTypes } from '../boardNames';
import type { ItemCatalogue } from '../items/itemFamilies';
import type { EntityRecords } from '../sync/EntityRecords';
import {
  CompositeEntitySaleStrategy,
  type EntitySaleStrategy,
  GeneratorEntitySaleStrategy,
  LockEntitySaleStrategy,
} from './entitySaleStrategies';

/**
 * Forbids selling items with one of these locks.
 * @internal
 */
export const lockSaleStrategy = new LockEntitySaleStrategy({
  lockTypes: [
    MergeLockTypes.Web,
    MergeLockTypes.Timer,
    MergeLockTypes.LockByTimer,
    MergeLockTypes.Bubble,
    MergeLockTypes.LockByChargeSpend,
  ],
});

/** Allows the player to sell all items that are not locked, except for the last and the best generator of a family. */
export const createSaleStrategy = (
  entities: Pick<EntityRecords, 'getEntities'>,
  catalogue: ItemCatalogue,
): EntitySaleStrategy =>
  new CompositeEntitySaleStrategy([
    lockSaleStrategy,
    new GeneratorEntitySaleStrategy({
      entities,
      catalogue,
      targetLocation: [EntityLocation.Grid, EntityLocation.Inventory],
      maxGeneratorLocks: [MergeLockTypes.Web, MergeLockTypes.Bubble],
    }),
  ]);
