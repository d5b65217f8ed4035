import { expect, test } from 'vitest';
import { Entity } from '#board/entities/Entity';
import { EntityLocation, MergeLockTypes } from '../boardNames';
import { MergeEntityConfig } from '../items/MergeEntityConfig';
import { EntityMetaModule } from '../modules/EntityMetaModule';
import { GeneratorEntitySaleStrategy } from './entitySaleStrategies';

const { Web, Timer, Bubble } = MergeLockTypes;

test.each<[sold: string, other: string, lock: string | null, location: EntityLocation, isAllowed: boolean]>([
  ['shipping-antiques-1', 'coin-1', null, EntityLocation.Grid, true],
  ['shipping-box-5', 'tool-box-6', null, EntityLocation.Grid, false],
  ['shipping-box-5', 'shipping-box-5', Web, EntityLocation.Inventory, true],
  ['shipping-box-5', 'shipping-box-6', null, EntityLocation.Grid, true],
  ['shipping-box-5', 'shipping-box-6', Timer, EntityLocation.Grid, true],
  ['shipping-box-5', 'shipping-box-6', Bubble, EntityLocation.Grid, false],
  ['shipping-box-6', 'shipping-box-5', null, EntityLocation.Grid, false],
])('selling "%s" if there is "%s" with the lock %s in location %i', (sold, other, lock, id, isAllowed) => {
  const entities = new EntityMetaModule();
  const location = { id, position: [0, 0] } as const;
  entities.addEntity({ id: 'sold', type: sold, components: {}, location });
  entities.addEntity({
    id: 'other',
    type: other,
    components: lock ? { lock: { type: lock } } : {},
    location,
  });
  const strategy = new GeneratorEntitySaleStrategy({
    entities,
    catalogue: MergeEntityConfig,
    maxGeneratorLocks: [Web, Bubble],
    targetLocation: [EntityLocation.Grid, EntityLocation.Inventory],
  });
  expect(strategy.checkAvaliable(new Entity(sold, 'sold'))).toBe(isAllowed);
});
