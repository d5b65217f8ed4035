import { expect, test } from 'vitest';
import { RuleBoard } from '#game/testing/RuleBoard';
import { EntityProbabilityPresetComponent } from '../../components/EntityProbabilityPresetComponent';
import type { ProbabilityTable } from '../../entities/EntityProbability';
import { TestBoard } from '../../testing/TestBoard';
import { ActivationEntitySystem } from '../activation-system/ActivationEntitySystem';
import { type EntityPool, EntityPoolSystem } from '../entity-pool-system/EntityPoolSystem';
import { EntityProbabilityPresetDataLoader } from './EntityProbabilityPresetDataLoader';
import { OnCreateUpdateEntityProbabilitySystem } from './OnCreateUpdateEntityProbabilitySystem';
import { RewardProbabilityFactory } from './RewardProbabilityFactory';
import { SelectEntityProbabilitySystem } from './SelectEntityProbabilitySystem';
import { UpdateSelectableEntityProbabilitySystem } from './UpdateSelectableEntityProbabilitySystem';

const emitOnTap = { type: 'random', target: 'emptyCell', entities: { b1: {} } };
const entities = {
  chest: { components: { emitOnTap, updateEntityProbabilityOnCreate: { emitComponent: 'emitOnTap' } } },
  surprise: {
    components: {
      activation: {},
      removeOnActivate: {},
      emitOnRemove: { type: 'random', target: 'emptyCell' },
      selectableEntityProbability: {
        emitComponent: 'emitOnRemove',
        selectableEntitiesCount: 2,
        entities: { a1: {}, a2: { amount: 3 } },
      },
    },
  },
};

test('new chests take the prepared contents one after the other, then those of their type', () => {
  const board = new TestBoard('', { entities });
  const { world, entitySystem } = board;
  world.addComponent('entityProbabilityPreset', new EntityProbabilityPresetComponent());
  const entityPool: EntityPool = { pop: () => ({ type: 'chest' }) };
  new EntityProbabilityPresetDataLoader({
    world,
    preset: { chest: [{ a1: { amount: 9 } }, { a1: { amount: 1 }, a2: { amount: 2 } }, { a3: {} }] },
  }).load('entityProbabilityPreset', { entityPreset: { chest: 1 } });

  const next = () => {
    world.setState(EntityPoolSystem.STATE_DO_POP_ENTITY, { gridKey: 'tiles' });
    const said = board.run(
      new EntityPoolSystem({ world, entitySystem, entityPool }),
      new OnCreateUpdateEntityProbabilitySystem({ world }),
    );
    return said.state(EntityPoolSystem.STATE_POP_ENTITY)!.entity!;
  };
  const first = next();
  const contents = [first, next(), next()].map((chest) =>
    Object.entries(chest.getComponent('emitOnTap')!.entities).map(([type, { amount }]) => [type, amount]),
  );
  expect(contents).toEqual([
    [
      ['a1', 1],
      ['a2', 2],
    ],
    [['a3', Infinity]],
    [['b1', Infinity]],
  ]);
  expect(world.getComponent('entityProbabilityPreset')!.serialize()).toEqual({ entityPreset: { chest: 3 } });

  const { components } = first.serialize();
  const restored = board.factory.create('chest', { components });
  expect(Object.keys(restored.getComponent('emitOnTap')!.entities)).toEqual(['a1', 'a2']);
});

test('the last valid choice becomes the content, and is shown as chosen', () => {
  const board = new TestBoard('surprise', { entities });
  const { world } = board;
  const spot = board.spot(0, 0);
  const choose = (selectedProbability: string) => {
    world.setState(UpdateSelectableEntityProbabilitySystem.STATE_DO_UPDATE_PROBABILITY, {
      selectedProbability,
      ...spot,
    });
    board.run(new UpdateSelectableEntityProbabilitySystem({ world }));
  };
  const offer = () => {
    world.setState(SelectEntityProbabilitySystem.STATE_DO_SELECT_ENTITY_PROBABILITY, spot);
    const said = board.run(new SelectEntityProbabilitySystem({ world }));
    return said.state(SelectEntityProbabilitySystem.STATE_SELECT_ENTITY_PROBABILITY)!;
  };
  expect(offer().preselectEntity).toBeUndefined();
  for (const type of ['a1', 'a2', 'b2']) choose(type);
  expect(offer().preselectEntity).toBe('a2');
  expect([...offer().entities].sort()).toEqual(['a1', 'a2']);
  expect(spot.entity.getComponent('emitOnRemove')!.entities).toMatchObject({ a2: { amount: 3 } });
});

test('an entity with a choice cannot be activated before the player has chosen', () => {
  const board = new RuleBoard('surprise', { entities });
  const { world } = board;
  expect(board.activate(0, 0).has(ActivationEntitySystem.STATE_INVALID_ACTIVATION)).toBe(true);
  expect(board.picture).toBe('surprise');
  world.setState(UpdateSelectableEntityProbabilitySystem.STATE_DO_UPDATE_PROBABILITY, {
    selectedProbability: 'a1',
    ...board.spot(0, 0),
  });
  board.run(new UpdateSelectableEntityProbabilitySystem({ world }));
  board.activate(0, 0);
  expect(board.picture).toBe('a1');
});

test('rewards of the same type are added up, also after a type has been replaced', () => {
  const factory = new RewardProbabilityFactory({ getReplacement: (type) => (type === 'old' ? 'a1' : null) });
  const tables: ProbabilityTable[] = [
    { a1: { amount: 1 }, a2: { amount: 1, probability: 5 } },
    { old: { amount: 2 }, a2: {} },
  ];
  const before = structuredClone(tables);
  expect(factory.create(tables)).toEqual({ a1: { amount: 3 }, a2: { amount: Infinity, probability: 6 } });
  expect(tables).toEqual(before);
});
