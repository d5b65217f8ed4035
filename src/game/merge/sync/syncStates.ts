import type { StateName } from '#board/entities/State';
import { ActivationEntitySystem } from '#board/systems/activation-system/ActivationEntitySystem';
import { DestroySystem } from '#board/systems/DestroySystem';
import { DragSystem } from '#board/systems/drag/DragSystem';
import { EntitySystem } from '#board/systems/EntitySystem';
import { UpdateSelectableEntityProbabilitySystem } from '#board/systems/probability-system/UpdateSelectableEntityProbabilitySystem';
import { SaleSystem } from '#board/systems/sale-system/SaleSystem';
import { EntityTaskSystem } from '#board/systems/task-system/EntityTaskSystem';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import { TutorialSystem } from '#board/systems/tutorial-system/TutorialSystem';

/** World states after which the board is saved. Other changes are saved together with the next of these. */
export const syncStates: readonly StateName[] = [
  SaleSystem.STATE_UNDO_SALE,
  SaleSystem.STATE_SALE,
  DragSystem.STATE_DROP,
  EntitySystem.STATE_CREATE_ENTITY,
  DestroySystem.STATE_DESTROY,
  TaskSystem.STATE_COMPLETE_TASK,
  TaskSystem.STATE_CREATE_TASKS,
  TutorialSystem.STATE_START_TUTORIAL_STEP,
  TutorialSystem.STATE_COMPLETE_TUTORIAL_STEP,
  TutorialSystem.STATE_COMPLETE_TUTORIAL,
  EntityTaskSystem.STATE_COMPLETE_TASK,
  ActivationEntitySystem.STATE_ACTIVATION,
  UpdateSelectableEntityProbabilitySystem.STATE_DO_UPDATE_PROBABILITY,
];
