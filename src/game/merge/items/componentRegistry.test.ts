import { describe, expect, it } from 'vitest';
import { ComponentFactory } from '#board/entities/ComponentFactory';
import type { ComponentTypes } from '#board/entities/ComponentTypes';
import { EntityFactory } from '#board/entities/EntityFactory';
import { Task } from '#board/tasks/Task';
import { type ComponentRegistry, componentRegistry } from './componentRegistry';

interface Row<Component> {
  options?: unknown;
  /** Changes the component before it is saved. */
  play?: (component: Component) => void;
  saved?: unknown;
}

const energy = { type: 'resources/energy', amount: 1 };
const lockCreator = { type: 'lockByTimer', lock: { type: 'timer' }, timer: { duration: 1000 } };

/** For each component, the options in an item type and the saved form. */
const components: { [Key in keyof ComponentRegistry]: Row<ComponentTypes[Key]> } = {
  state: {},
  tiles: {},
  input: {},
  render: { options: { decorators: ['sprite'] } },
  animation: {},
  drag: {},
  moveOnDrop: {},
  merge: { options: { entityType: 'ruby-2' } },
  tasks: {},
  task: {
    play: (component) => {
      component.task = new Task({ id: '3', type: 'common', parts: { 'ruby-1': 2 } });
      component.addPart('ruby-1');
    },
    saved: { id: '3', type: 'common', state: { 'ruby-1': 1 }, isComplete: false },
  },
  taskPart: {},
  tap: {},
  holdInput: {},
  hold: {},
  emitOnTap: {
    options: { type: 'random', target: 'emptyCell', entities: { a: { amount: 3 }, b: { probability: 2 } } },
    play: (component) => {
      component.entities.a!.amount--;
    },
    saved: { state: { a: { amount: 2, probability: 1 } } },
  },
  removeOnMergeNeighbor: {},
  emitOnRemove: {
    options: {
      type: 'random',
      target: 'emptyCell',
      persistentState: true,
      state: { a: { options: { web: 1 } } },
    },
    saved: {
      type: 'random',
      target: 'emptyCell',
      persistentState: true,
      state: { a: { probability: 1, options: { web: 1 } } },
    },
  },
  lock: { options: { type: 'web', layers: [5, 6], components: ['drag'] }, saved: { type: 'web' } },
  charge: {
    options: { maxPartCount: 5, partRestoreDurations: [1000, 2000], currentPartCount: 2 },
    play: (component) => {
      component.restored = 1;
      component.totalRestored = 6;
    },
    saved: { currentPartCount: 2, totalRestored: 6, restored: 1 },
  },
  unlockByChargePartRestore: { saved: {} },
  reduceResourceOnEmit: { options: energy },
  lockOnChargeSpend: {
    options: { lockCreator },
    play: (component) => component.currentEmitCount++,
    saved: { currentEmitCount: 1 },
  },
  unlockByTimer: { saved: {} },
  timer: {
    options: { startTime: 5000, duration: 1000 },
    play: (component) => component.complete(),
    saved: { startTime: 5000, duration: 1000, skipDuration: Number.MAX_VALUE },
  },
  sale: { options: { resource: 'resources/coin', cost: 3 } },
  saleOrder: {},
  saleOnDrop: {},
  undoSaleOnTap: {},
  removeOnEmit: {
    options: { maxEmitCount: 4 },
    play: (component) => component.currentEmitCount++,
    saved: { currentEmitCount: 1 },
  },
  collectResourceOnTap: {},
  resource: { options: energy },
  unlockByResourceAmount: { options: energy, saved: energy },
  inputQueue: {},
  unlockByResource: { options: { bubble: energy } },
  removeOnUnlock: {},
  removeOnResourceAmount: { options: energy, saved: energy },
  emitAuto: { options: { entities: { a: {} } } },
  inventoryItem: {},
  emitWithProbabilityOnMerge: { options: { entities: { a: {} } } },
  probabilityEmit: {
    options: { probabilities: { emitOnMerge: 2 } },
    saved: { probabilities: { emitOnMerge: 2 } },
  },
  removeOnTimerExpired: { saved: {} },
  removeOnTap: {},
  reduceUnlockByResource: { saved: {} },
  emitOnMerge: { options: { entities: { a: {} } } },
  inactiveTimer: { play: (component) => component.tick() },
  level: { options: 7, saved: 7 },
  offset: { options: [1, 2], saved: [1, 2] },
  selection: {},
  tutorial: {
    options: { key: 'start' },
    play: (component) => {
      component.currentStepIndex = 2;
    },
    saved: { key: 'start', currentStepIndex: 2, isComplete: false },
  },
  tutorialTarget: {},
  lockOnCompleteEntityTask: { options: { lockCreator } },
  reduceTimer: {
    options: { resource: 'resources/crystal', cost: 2 },
    saved: { cost: 2, lastReduced: 0, currentReduceCount: 0, isLocked: false },
  },
  lockOnActivate: { options: { lockCreator } },
  activation: {
    play: (component) => {
      component.isActivated = true;
    },
    saved: { activated: true },
  },
  uniqueActivation: {
    play: (component) => {
      component.isRestricted = true;
    },
    saved: { restricted: true },
  },
  removeOnActivate: {},
  entityProbabilityPreset: {
    options: { preset: { box: [{ a: {} }, { b: {} }] } },
    play: (component) => component.increasePreset('box'),
    saved: { entityPreset: { box: 1 } },
  },
  updateEntityProbabilityOnCreate: {
    options: { emitComponent: 'emitOnTap' },
    saved: { emitComponent: 'emitOnTap' },
  },
  updateEntityProbabilityOnEmit: {
    options: { emitComponent: 'emitOnTap' },
    saved: { emitComponent: 'emitOnTap' },
  },
  preventMergeOnEmit: {},
  help: {},
  boxWeb: { options: 4, saved: 4 },
  selectionState: {},
  selectableEntityProbability: {
    options: {
      emitComponent: 'emitOnRemove',
      entities: { a: {}, b: { probability: 0 } },
      selectableEntitiesCount: 1,
    },
    saved: { entityList: ['a'], emitComponent: 'emitOnRemove' },
  },
  removeOnUnlockNeighbor: {},
  metaTaskChangeEntity: { options: { taskId: 1, entityKey: 'ruby-1' } },
  updateEntityProbabilityOnTaskComplete: {
    options: { emitComponent: 'emitOnTap' },
    saved: { emitComponent: 'emitOnTap' },
  },
};

describe('the component registry', () => {
  const componentFactory = new ComponentFactory({ classes: componentRegistry });

  it.each(Object.entries(components) as [keyof ComponentRegistry, Row<unknown>][])(
    '%s can be restored from its saved form',
    (key, { options = {}, play, saved }) => {
      const factory = new EntityFactory({
        componentFactory,
        entities: { item: { components: { [key]: options } } },
      });
      const item = factory.create('item');
      play?.(item.getComponent(key));
      const record = item.serialize();
      expect(record.components).toEqual(saved === undefined ? {} : { [key]: saved });

      const stored = JSON.parse(JSON.stringify(record)) as typeof record;
      const again = factory.create('item', stored);
      const task = again.getComponent('task');
      if (task) task.task = new Task({ id: task.id, type: task.type, parts: { 'ruby-1': 2 } });
      expect(again.serialize()).toEqual(record);
    },
  );
});
