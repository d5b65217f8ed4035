import { expect, test } from 'vitest';
import { ComponentFactory } from '#board/entities/ComponentFactory';
import { EntityFactory, type EntityOptions } from '#board/entities/EntityFactory';
import { builtInEntityTypes } from './builtInEntityTypes';
import { componentRegistry } from './componentRegistry';
import { entityTemplates } from './entityTemplates';
import { MergeEntityConfig } from './MergeEntityConfig';

const items = { ...builtInEntityTypes, ...MergeEntityConfig };
const factory = new EntityFactory({
  componentFactory: new ComponentFactory({ classes: componentRegistry }),
  entities: {
    ...items,
    'both-1': { generator: { generatorType: ['tap', 'auto'], maxGenerationCount: 3 } },
    'endless-1': { generator: { generatorType: ['auto'] } },
  },
  componentTemplates: entityTemplates,
});
const create = (type: string, options?: EntityOptions) => factory.create(type, options);

test('Every type can be created', () => {
  for (const type of Object.keys(items)) expect(create(type).components.size, type).toBeGreaterThan(0);
});

test('A chest has its own look and the components of every item', () => {
  const chest = create('chest-1');
  expect(chest.getComponent('render')?.decorators).toContain('closedChest');
  expect(chest.hasEnabledComponent('taskPart') && chest.hasEnabledComponent('selection')).toBe(true);
  expect(chest.getComponent('lockOnActivate')?.lockCreator).toEqual({
    type: 'lockByTimer',
    lock: { type: 'delayTimer' },
    timer: { duration: 8 * 60_000 },
  });
});

test('A generator gets an emit component, a charge and a look for each of its types', () => {
  const box = create('shipping-box-6');
  expect(box.getComponent('charge')?.partRestoreDurations).toEqual([0, 2000, 4000]);
  expect(box.getComponent('reduceResourceOnEmit')).toMatchObject({ type: 'resources/energy', amount: 1 });
  expect(box.getComponent('emitAuto')).toBeNull();
  expect(box.getComponent('render')?.decorators).toContain('lightning');

  const both = create('both-1');
  expect(both.getComponent('emitAuto')).toMatchObject({ target: 'neighborEmptyCell', emitCount: 3 });
  expect(both.getComponent('emitOnTap')).toMatchObject({ target: 'emptyCell', emitCount: 1 });
  expect(both.getComponent('reduceResourceOnEmit')).toBeNull();
  expect(both.getComponent('render')?.decorators).toContain('autoGenerator');

  const saved = JSON.stringify(create('endless-1').serialize());
  const endless = create('endless-1', JSON.parse(saved) as EntityOptions);
  expect(endless.getComponent('charge')?.currentPartCount).toBe(Infinity);
});

test('The record that places an item can add components to its type', () => {
  const bubble = create('shipping-antiques-4', { bubble: { expiredTimeout: 1, entityOnExpired: 'coin-1' } });
  expect(bubble.getComponent('lock')?.type).toBe('bubble');
  expect(bubble.getComponent('timer')?.duration).toBe(60_000);
  expect(Object.keys(bubble.getComponent('emitOnRemove')?.entities ?? {})).toEqual(['coin-1']);

  const box = create('box-1', { box: { entities: { 'coin-1': { options: { web: {} } } }, boxWeb: 0 } });
  expect(box.getComponent('boxWeb')?.value).toBe(0);
  const saved = create('box-1', box.serialize());
  expect(saved.getComponent('emitOnRemove')?.entities['coin-1']?.options).toEqual({ web: {} });
  expect(create('box-1').getComponent('boxWeb')).toBeNull();
});
