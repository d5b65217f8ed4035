import { expect, test } from 'vitest';
import { Entity } from '#board/entities/Entity';
import { createEntityInfoProducer } from '../info/createEntityInfoProducer';
import { MergeEntityConfig } from '../items/MergeEntityConfig';
import { EntityState, EntityStateMetaModule } from '../modules/EntityStateMetaModule';
import { GeneratorUpgradeActionBuilder, type GeneratorUpgradeOptions } from './GeneratorUpgradeActionBuilder';

const entityInfoProducer = createEntityInfoProducer({
  catalogue: MergeEntityConfig,
  i18n: { t: (key) => key },
});

const cases: [what: string, type: string, isShown: boolean, options?: Partial<GeneratorUpgradeOptions>][] = [
  ['a new generator', 'tool-box-6', true],
  ['an item that gives nothing', 'coin-1', false],
  ['a generator of a low level', 'tool-box-5', false, { minLevel: 6 }],
  ['a generator that the player has had', 'fridge-box-6', false],
  ['the same, if it is asked for', 'fridge-box-6', true, { useOpened: true }],
  ['a generator that disappears when it is used up', 'daily-case-1', false],
  ['the same, if it is asked for', 'daily-case-1', true, { useRemovable: true }],
];

test.each(cases)('%s (%s) is presented: %s', async (_, type, isShown, options) => {
  const entityState = new EntityStateMetaModule();
  await entityState.init({ 'fridge-box-6': EntityState.Opened });
  const shown: string[] = [];
  const show = async (entityKey: string) => void shown.push(entityKey);
  const builder = new GeneratorUpgradeActionBuilder({ entityInfoProducer, entityState, show, ...options });
  for (const { animation } of builder.build([{}, { entity: new Entity(type) }]).flat()) await animation.run();
  expect(shown).toEqual(isShown ? [type] : []);
});
