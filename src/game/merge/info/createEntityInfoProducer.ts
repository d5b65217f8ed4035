import type { I18N } from '#framework/i18n/I18N';
import type { ItemCatalogue } from '../items/itemFamilies';
import { ConfigEntityInfoProducer } from './ConfigEntityInfoProducer';
import { CompositeEntityInfoProducer, type IEntityInfoProducer } from './EntityInfoProducer';
import { EntityMapInfoProducer } from './EntityMapInfoProducer';

const fromDelivery = ['delivery-1'];

/** The plane is no item of the catalogue, and what it brings changes with its tasks. */
const deliveries = new EntityMapInfoProducer({
  entityLabel: { 'delivery-1': 'merge.delivery', 'delivery-2': 'merge.delivery' },
  entityGenerators: {
    'dog-items': fromDelivery,
    'foodtruck-box': fromDelivery,
    'camera-item': fromDelivery,
  },
  entityConfig: {
    'delivery-1': { isResource: true, alwaysOpenedState: { asParent: false, asChild: false } },
  },
});

export const createEntityInfoProducer = (options: {
  catalogue: ItemCatalogue;
  i18n: Pick<I18N, 't'>;
}): IEntityInfoProducer =>
  new CompositeEntityInfoProducer([
    deliveries,
    new ConfigEntityInfoProducer({
      ...options,
      labelConfig: {
        entityTopic: 'entities',
        entityLevel: 'merge.entity_info_header',
        entityLevelMax: 'merge.entity_info_header_max_level',
      },
    }),
  ]);
