import { expect, test } from 'vitest';
import { TestBoard } from '../testing/TestBoard';
import { ByConfigEntityFinder } from './ByConfigEntityFinder';
import type { EntityQuery } from './EntityQuery';
import { EntityResolver } from './EntityResolver';

const catalogue: Record<string, object> = {
  a1: { level: 1, entityLine: 'a' },
  a2: { level: 2, entityLine: 'a' },
  gen: { level: 4, entityLine: 'gen', isGenerator: true },
};

const spent = { value: 0, operator: '>' } as const;

test.each<[EntityQuery, string]>([
  [{}, 'a1 a2 gen rock'],
  [{ type: 'a2' }, 'a2'],
  [{ enabledComponents: ['drag'] }, 'a1 gen'],
  [{ disabledComponents: ['drag'] }, 'a2 rock'],
  // Without `compositeComponentsCondition`, only the first condition counts.
  [{ enabledComponents: ['drag'], disabledComponents: ['tap'] }, 'a1 gen'],
  [{ enabledComponents: ['drag'], disabledComponents: ['tap'], compositeComponentsCondition: true }, 'a1'],
  [{ components: [{ key: 'sale', enabled: true, fieldCondition: { cost: spent } }], line: 'gen' }, 'a1 a2'],
  [{ components: [{ key: 'merge', enabled: true, fieldCondition: { 'entity.type': spent } }] }, ''],
  [
    {
      components: [
        {
          key: 'sale',
          enabled: true,
          fieldCondition: { cost: { valueFromField: 'cost', operator: '=' } },
        },
        { key: 'drag', enabled: false },
      ],
    },
    'a2',
  ],
  [{ templates: ['isGenerator'] }, 'gen'],
  [{ line: 'a' }, 'a1 a2'],
  [{ level: { gt: 1 } }, 'a2 gen'],
  [{ level: { lt: 3, gte: 2 } }, 'a1 a2'],
  [{ level: { gte: 0 } }, ''],
])('%j finds "%s"', (query, expected) => {
  const board = new TestBoard('a1 a2 gen rock');
  board.item(0, 1).getComponent('drag')!.enable = false;
  const finder = new ByConfigEntityFinder({
    entityInfoProducer: { getEntityConfig: (type) => catalogue[type] ?? null },
  });
  const entities = board.grid.filterEntities(() => true);
  const found = finder.filter(entities, query);
  expect(found.map(({ type }) => type).join(' ')).toBe(expected);
  expect(finder.find(entities, query)).toBe(found[0] ?? null);
});

test('entities are found in the same way on a live board and in a saved one', () => {
  const entities = [
    ...new TestBoard('a1 gen').grid.filterEntities(() => true),
    { type: 'saved-gen', components: { tap: {} } },
    { type: 'saved-a1', components: { tap: null, sale: {} } },
    { type: 'saved-cart', components: { tap: {}, sale: {} } },
  ];
  const resolver = new EntityResolver({ entityCollectionGetter: { get: () => entities } });
  const types = (found: readonly { type: string }[]) => found.map(({ type }) => type);
  expect(types(resolver.findByComponent(['tap'], ['sale']))).toEqual(['gen', 'saved-gen']);
  expect(types(resolver.findByComponent([], ['tap']))).toEqual(['a1', 'saved-a1']);
  expect(resolver.find(entities, { type: 'saved-cart', enabledComponents: ['tap'] })).toBe(entities.at(-1));
});
