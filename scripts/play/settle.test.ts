import { expect, test } from 'vitest';
import { ComponentFactory } from '#board/entities/ComponentFactory';
import { EntityFactory } from '#board/entities/EntityFactory';
import { componentRegistry } from '#game/merge/items/componentRegistry';
import { entityTemplates } from '#game/merge/items/entityTemplates';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';
import { settle } from './settle';

const factory = new EntityFactory({
  componentFactory: new ComponentFactory({ classes: componentRegistry }),
  entities: MergeEntityConfig,
  componentTemplates: entityTemplates,
});
const create = (types: string) =>
  types
    .split(' ')
    .filter(Boolean)
    .map((type) => factory.create(type));

test.each<[what: string, gone: string, come: string, given: string, fault: string | null]>([
  ['a merge with a coin', 'coin-1 tool-sculpt-6 tool-sculpt-6', 'tool-sculpt-7 coin-1', 'coin-1', null],
  ['a merge without a result', 'ruby-1 ruby-1', '', '', 'ruby-2'],
  ['a merge that takes three', 'ruby-1 ruby-1 ruby-1', 'ruby-2', '', 'lost: ruby-1'],
  ['a tap', '', 'shipping-antiques-1', '', null],
  [
    'a tap that gives twice',
    '',
    'shipping-antiques-1 shipping-antiques-1',
    '',
    'nowhere: shipping-antiques-1',
  ],
  ['an item without a source', '', 'egypt-item-1', '', 'nowhere: egypt-item-1'],
  ['a chest that opens', 'chest-1', 'open-chest-1', '', null],
  ['a chest that vanishes', 'chest-1', '', '', 'open-chest-1'],
])('%s', (_, gone, come, given, fault) => {
  const balance = {
    before: create('shipping-box-4'),
    gone: create(gone),
    come: create(come),
    given: given ? { [given]: 1 } : {},
  };
  if (fault) expect(() => settle(balance)).toThrow(fault);
  else settle(balance);
});
