import { expect, test } from 'vitest';
import type { TutorialStepConditions } from '#board/systems/tutorial-system/TutorialStepCondition';
import { World } from '#board/entities/World';
import { EntityTaskCondition, InventoryCondition, StorageCondition } from './PlayerStepConditions';
import { TargetCondition, WindowCondition } from './ScreenStepConditions';

/** One of four slots is taken, a chest comes next, and of two buttons one is hidden. */
const conditions: TutorialStepConditions = {
  inventory: new InventoryCondition({
    inventory: { isAvailable: true, totalSlotCount: 4, getInventoryEntities: () => [{}, null, null, null] },
  }),
  storage: new StorageCondition({
    entityPool: { size: 2, getEntities: () => [{ type: 'ruby-1' }, { type: 'chest-1' }] },
  }),
  delivery: new EntityTaskCondition({ deliveries: { serialize: () => ({ type: '1', taskId: 1 }) } }),
  window: new WindowCondition({ windowManager: { getCurrentWindow: () => ({ key: 'ItemLine' }) } }),
  target: new TargetCondition({
    targetResolver: { resolveTargets: (names) => names.map((name) => ({ active: name === 'shown' })) },
  }),
};

test.each<[type: string, question: object, answer: boolean]>([
  ['inventory', { available: true, hasEntity: false }, true],
  ['inventory', { slotCount: 3 }, false],
  ['inventory', { minSlotCount: 3 }, true],
  ['inventory', { hasEntity: true }, true],
  ['inventory', { hasEmptySlotCount: 3 }, true],
  ['inventory', { hasEmptySlotCount: 4 }, false],
  ['inventory', {}, false],
  ['storage', { firstEntity: 'chest-1' }, true],
  ['storage', { firstEntity: 'ruby-1', hasEntity: true }, false],
  ['storage', { hasEntity: true }, true],
  ['storage', {}, false],
  ['delivery', { currentState: { type: '1', taskId: 1 } }, true],
  ['delivery', { currentState: { type: 1, taskId: 1 } }, false],
  ['delivery', {}, false],
  ['window', { currentWindow: 'ItemLine' }, true],
  ['window', { hasOpenWindow: false }, false],
  ['window', {}, false],
  ['target', { hasTargets: ['shown'] }, true],
  ['target', { hasTargets: ['shown', 'hidden'] }, false],
  ['target', { hasNoTargets: ['shown', 'hidden'] }, true],
  ['target', { hasNoTargets: ['shown'] }, false],
  ['target', {}, false],
])('%s %j: %s', (type, question, answer) => {
  expect(conditions[type]!.check({ type, ...question }, new World())).toBe(answer);
});
