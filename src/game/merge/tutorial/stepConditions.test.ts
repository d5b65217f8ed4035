import { expect, test } from 'vitest';
import { World } from '#board/entities/World';
import {
  checkCondition,
  type StepConditionRecord,
  type TutorialStepConditions,
} from '#board/systems/tutorial-system/TutorialStepCondition';
import { EntityTaskCondition, InventoryCondition, StorageCondition } from './PlayerStepConditions';
import { TargetCondition, WindowCondition } from './ScreenStepConditions';

/** One of four slots is full, a chest is next in the storage, and one of two buttons is hidden. */
const conditions: TutorialStepConditions = {
  inventory: new InventoryCondition({
    inventory: { isAvailable: true, totalSlotCount: 4, getInventoryEntities: () => [{}, null, null, null] },
  }),
  entityStorage: new StorageCondition({
    entityPool: { size: 2, getEntities: () => [{ type: 'ruby-1' }, { type: 'chest-1' }] },
  }),
  entityTask: new EntityTaskCondition({ deliveries: { serialize: () => ({ type: '1', taskId: 1 }) } }),
  window: new WindowCondition({ windowManager: { getCurrentWindow: () => ({ key: 'ItemLine' }) } }),
  target: new TargetCondition({
    targetResolver: { resolveTargets: (names) => names.map((name) => ({ active: name === 'storage' })) },
  }),
};

test.each<[record: StepConditionRecord, expected: boolean]>([
  [{ type: 'inventory', available: true, hasEntity: false }, true],
  [{ type: 'inventory', slotCount: 3 }, false],
  [{ type: 'inventory', minSlotCount: 3 }, true],
  [{ type: 'inventory', hasEntity: true }, true],
  [{ type: 'inventory', hasEmptySlotCount: 3 }, true],
  [{ type: 'inventory', hasEmptySlotCount: 4 }, false],
  [{ type: 'inventory' }, false],
  [{ type: 'entityStorage', firstEntity: 'chest-1' }, true],
  [{ type: 'entityStorage', firstEntity: 'ruby-1', hasEntity: true }, false],
  [{ type: 'entityStorage', hasEntity: true }, true],
  [{ type: 'entityStorage' }, false],
  [{ type: 'entityTask', currentState: { type: '1', taskId: 1 } }, true],
  [{ type: 'entityTask', currentState: { type: '1', taskId: 2 } }, false],
  [{ type: 'entityTask' }, false],
  [{ type: 'window', currentWindow: 'ItemLine' }, true],
  [{ type: 'window', hasOpenWindow: false }, false],
  [{ type: 'window' }, false],
  [{ type: 'target', hasTargets: ['storage'] }, true],
  [{ type: 'target', hasTargets: ['storage', 'cursor'] }, false],
  [{ type: 'target', hasNoTargets: ['storage', 'cursor'] }, true],
  [{ type: 'target', hasNoTargets: ['storage'] }, false],
  [{ type: 'target' }, false],
])('%j: %s', (record, expected) => {
  expect(checkCondition(conditions, record, new World())).toBe(expected);
});
