import type { I18N } from '#framework/i18n/I18N';
import type { ItemCatalogue } from '../items/itemFamilies';
import { ConfigEntityInfoProducer } from './ConfigEntityInfoProducer';
import { CompositeEntityInfoProducer, type IEntityInfoProducer } from './EntityInfoProducer';
import { EntityMapInfoProducer } from './EntityMapInfoProducer';

const fromDelivery = ['delivery-1'];

/** The delivery plane is not in the item catalogue, because it brings other items with each task. */
const deliveries = new EntityMapInfoProducer({
  entityLabel: { 'delivery-1': 'merge.delivery', 'delivery-2': 'merge.delivery' },
  entityGenerators: {
    'dog-items': fromDelivery,
    'foodtruck-box': fromDelivery,
    'camera-item': fromDelivery,
    'egypt-item': fromDelivery,
    'jukebox-item': fromDelivery,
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
