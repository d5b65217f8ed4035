import type { ByConfigEntityFinder } from '#board/finders/ByConfigEntityFinder';
import {
  CurrentStepCondition,
  GridCondition,
  HasEntityTutorialStepCondition,
  InputTutorialStepCondition,
  StateTutorialStepCondition,
} from '#board/systems/tutorial-system/BoardStepConditions';
import {
  CompositeTutorialStepCondition,
  ReverseTutorialStepCondition,
} from '#board/systems/tutorial-system/LogicalStepConditions';
import type { TutorialStepConditions } from '#board/systems/tutorial-system/TutorialStepCondition';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import {
  EntityTaskCondition,
  InventoryCondition,
  type InventoryInfo,
  StorageCondition,
  type StorageInfo,
  UserItemCondition,
} from './PlayerStepConditions';
import { TargetCondition } from './ScreenStepConditions';
import { tutorialStates } from './tutorialConditions';

/** The conditions that need a screen. */
export type ScreenConditions = Required<
  Pick<TutorialStepConditions, 'window' | 'target' | 'moneyDashActiveState'>
>;

/** Replaces these conditions on a board without a screen, where no window is open and no target visible. */
export const withoutScreen: ScreenConditions = {
  window: { check: ({ hasOpenWindow }) => !hasOpenWindow },
  target: new TargetCondition({ targetResolver: { resolveTargets: () => [] } }),
  moneyDashActiveState: { check: () => false },
};

/** The modules with the player's inventory, storage and deliveries. */
export interface TutorialModules {
  inventory: InventoryInfo;
  entityPool: StorageInfo;
  deliveryTasks: { serialize(): { type: string; taskId: number } };
}

export interface TutorialConditionsOptions {
  entityFinder: ByConfigEntityFinder;
  userItemManager: UserItemManager;
  modules: TutorialModules;
  screen: ScreenConditions;
}

/** All conditions of tutorial steps, by their `type`. */
export function createTutorialConditions({
  entityFinder,
  userItemManager,
  modules: { inventory, entityPool, deliveryTasks },
  screen,
}: TutorialConditionsOptions): TutorialStepConditions {
  const plain = {
    state: new StateTutorialStepCondition({ aliases: tutorialStates }),
    hasEntity: new HasEntityTutorialStepCondition({ entityFinder }),
    grid: new GridCondition(),
    input: new InputTutorialStepCondition(),
    userItem: new UserItemCondition({ userItemManager }),
    inventory: new InventoryCondition({ inventory }),
    entityStorage: new StorageCondition({ entityPool }),
    entityTask: new EntityTaskCondition({ deliveries: deliveryTasks }),
    currentStep: new CurrentStepCondition(),
    ...screen,
  };
  const withLogicOver = (conditions: TutorialStepConditions): Required<TutorialStepConditions> => ({
    ...plain,
    composite: new CompositeTutorialStepCondition({ conditions }),
    compositeOr: new CompositeTutorialStepCondition({ conditions, orMode: true }),
    reverse: new ReverseTutorialStepCondition({ conditions }),
  });
  // A composite condition can contain others, but those can contain only plain conditions.
  return withLogicOver(withLogicOver(plain));
}
