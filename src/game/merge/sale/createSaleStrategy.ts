import { EntityLocation, MergeLockTypes } from '../boardNames';
import type { ItemCatalogue } from '../items/itemFamilies';
import type { EntityRecords } from '../sync/EntityRecords';
import {
  CompositeEntitySaleStrategy,
  type EntitySaleStrategy,
  GeneratorEntitySaleStrategy,
  LockEntitySaleStrategy,
} from './entitySaleStrategies';

/** @internal */
export const lockSaleStrategy = new LockEntitySaleStrategy({
  lockTypes: [
    MergeLockTypes.Web,
    MergeLockTypes.Timer,
    MergeLockTypes.LockByTimer,
    MergeLockTypes.Bubble,
    MergeLockTypes.LockByChargeSpend,
  ],
});

/** What the player may sell: all that is free, but neither the last generator of a family nor the best. */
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
