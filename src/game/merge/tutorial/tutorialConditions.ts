import type { StateName } from '#board/entities/State';
import type { EntityQuery } from '#board/finders/EntityQuery';
import { InputSystem } from '#board/input/InputSystem';
import { TapSystem } from '#board/input/TapSystem';
import { ActivationEntitySystem } from '#board/systems/activation-system/ActivationEntitySystem';
import { DestroySystem } from '#board/systems/DestroySystem';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import { EntityPoolSystem } from '#board/systems/entity-pool-system/EntityPoolSystem';
import { InventorySystem } from '#board/systems/inventory-system/InventorySystem';
import { UnlockByResourceSystem } from '#board/systems/lock-system/UnlockByResourceSystem';
import { UnlockByTimerSystem } from '#board/systems/lock-system/UnlockByTimerSystem';
import { MergeSystem } from '#board/systems/merge-system/MergeSystem';
import { EntityTaskSystem } from '#board/systems/task-system/EntityTaskSystem';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import type { StepConditionRecord } from '#board/systems/tutorial-system/TutorialStepCondition';
import type { ScenarioTarget } from '#framework/scenarios/TargetResolver';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import type { InventoryConditionRecord, StorageConditionRecord } from './PlayerStepConditions';

// Helpers that write the conditions by which tutorial steps start and end.

/** The states that conditions can name. All are set by systems that run before the TutorialSystem. */
export const tutorialStates = {
  merge: MergeSystem.STATE_MERGE,
  tap: TapSystem.STATE_TAP,
  input: InputSystem.STATE,
  emit: EmitSystem.STATE_EMIT,
  unlockByResource: UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE,
  unlockByTimerExpired: UnlockByTimerSystem.STATE_UNLOCK_BY_TIMER_EXPIRED,
  popFromStorage: EntityPoolSystem.STATE_POP_ENTITY,
  destroy: DestroySystem.STATE_DESTROY,
  completeTask: TaskSystem.STATE_COMPLETE_TASK,
  activation: ActivationEntitySystem.STATE_DO_ACTIVATION,
  inventoryAddItem: InventorySystem.STATE_ADD_ITEM,
  inventoryGetItem: InventorySystem.STATE_GET_ITEM,
  deliveryDoAddPart: EntityTaskSystem.STATE_DO_ADD_TASK_PART,
  deliveryAddPart: EntityTaskSystem.STATE_COLLECT_TASK_PART,
} satisfies Record<string, StateName>;

type Condition = StepConditionRecord;

export const all = (...conditions: Condition[]): Condition => ({ type: 'composite', conditions });
export const any = (...conditions: Condition[]): Condition => ({ type: 'compositeOr', conditions });
export const not = (condition: Condition): Condition => ({ type: 'reverse', condition });

export const on = (state: keyof typeof tutorialStates): Condition => ({ type: 'state', state });

/** True when at least `count` cells contain such an item. */
export const onBoard = (entity: EntityQuery, count = 1): Condition => ({
  type: 'hasEntity',
  grid: 'tiles',
  entity,
  count,
});
export const hasRoom: Condition = { type: 'grid', grid: 'tiles', hasEmptyCell: true };
export const isFull: Condition = { ...hasRoom, hasEmptyCell: false };
const itemTouched: Condition = { type: 'input', entity: {} };
/** True when the last touch did not hit an item. */
export const noItemTouched = not(itemTouched);

export const inventory = (asked: InventoryConditionRecord): Condition => ({
  type: 'inventory',
  ...asked,
});
export const storage = (asked: StorageConditionRecord): Condition => ({
  type: 'entityStorage',
  ...asked,
});
export const atDelivery = (type: string, taskId: number): Condition => ({
  type: 'entityTask',
  currentState: { type, taskId },
});
export const outOfEnergy: Condition = {
  type: 'userItem',
  spec: UserItemSpec.Resources,
  name: UserItemName.Energy,
  amount: 0,
};
export const coinEventIsOn: Condition = { type: 'moneyDashActiveState' };

export const noWindow: Condition = { type: 'window', hasOpenWindow: false };
export const inWindow = (currentWindow: string): Condition => ({ type: 'window', currentWindow });
/** True when one of the targets is not visible. */
export const isMissing = (...hasNoTargets: ScenarioTarget[]): Condition => ({
  type: 'target',
  hasNoTargets,
});

/** True when the scenario of the step has completed it. */
export const stepIsDone: Condition = { type: 'currentStep', isCompleted: true };
