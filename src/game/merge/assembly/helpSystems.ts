import { InputSystem } from '#board/input/InputSystem';
import { CompleteTaskMergeHelpStrategy } from '#board/systems/merge-help-system/CompleteTaskMergeHelpStrategy';
import {
  ConditionalMergeHelpStrategy,
  InactiveEveryMergeHelpStrategy,
  TutorialInactiveMergeHelpStrategy,
} from '#board/systems/merge-help-system/ConditionalMergeHelpStrategies';
import { EntitiesMergeHelpStrategy } from '#board/systems/merge-help-system/EntitiesMergeHelpStrategy';
import {
  InactiveEveryTimerStrategy,
  InactiveTimerSystem,
} from '#board/systems/merge-help-system/InactiveTimerSystem';
import type { MergeHelpStrategy } from '#board/systems/merge-help-system/MergeHelpStrategy';
import { MergeHelpSystem } from '#board/systems/merge-help-system/MergeHelpSystem';
import { SimilarNotTaskMergeHelpStrategy } from '#board/systems/merge-help-system/SimilarMergeHelpStrategy';
import { ValueMergeHelpStrategy } from '#board/systems/merge-help-system/ValueMergeHelpStrategy';
import type { MergeSystem } from '#board/systems/merge-system/MergeSystem';
import { ScenarioStepStrategy } from '#board/systems/tutorial-system/TutorialStepStrategy';
import { TutorialSystem } from '#board/systems/tutorial-system/TutorialSystem';
import type { ICondition } from '#framework/conditions/ICondition';
import { type HintKey, MergeHelpKey } from '../boardNames';
import { AppTutorialRegistry } from '../tutorial/AppTutorialRegistry';
import { createTutorialConditions } from '../tutorial/createTutorialConditions';
import type { BoardParts, BoardScreen } from './BoardSurroundings';

export interface HelpSystemsOptions {
  board: BoardParts;
  screen: Pick<BoardScreen, 'NoCurrentWindow' | 'ScreenConditions' | 'Tutorials'>;
  mergeSystem: MergeSystem;
}

/** Creates the systems for the tutorials, and for the hints that an inactive player gets. */
export function createHelpSystems({ board, screen, mergeSystem }: HelpSystemsOptions) {
  const { world, MetaModules, OrderCollection, EntityFinder: entityFinder } = board;
  const { NoEnergyCondition, HasActiveMetaTaskCondition, InventoryActionCondition } = board;

  /** Looks for the hint after every five seconds of inactivity, if all conditions hold and no tutorial is running. */
  const hint = (mergeHelpStrategy: MergeHelpStrategy, ...conditions: readonly ICondition[]) =>
    new InactiveEveryMergeHelpStrategy({
      world,
      inactiveEverySeconds: 5,
      mergeHelpStrategy: new ConditionalMergeHelpStrategy({
        conditions: [screen.NoCurrentWindow, ...conditions],
        mergeHelpStrategy: new TutorialInactiveMergeHelpStrategy({ world, mergeHelpStrategy }),
      }),
    });

  const conditions = createTutorialConditions({
    entityFinder,
    userItemManager: board.UserItemManager,
    modules: MetaModules,
    screen: screen.ScreenConditions,
  });

  return {
    inactiveTimer: new InactiveTimerSystem({
      world,
      strategies: [new InactiveEveryTimerStrategy({ world, inactiveEverySeconds: 1 })],
      resetStates: [InputSystem.STATE],
    }),
    mergeHelp: new MergeHelpSystem({
      world,
      // The strategies are called in this order until one of them finds a hint.
      strategies: {
        [CompleteTaskMergeHelpStrategy.KEY]: hint(new CompleteTaskMergeHelpStrategy({ world })),
        [SimilarNotTaskMergeHelpStrategy.KEY]: hint(
          new SimilarNotTaskMergeHelpStrategy({ world, mergeSystem, taskCollection: OrderCollection }),
        ),
        [MergeHelpKey.EnergyResources]: hint(
          new EntitiesMergeHelpStrategy({
            world,
            entityFinder,
            conditions: [5, 4, 3, 2, 1].map((level) => ({ type: `energy-${level}` })),
            limit: 1,
          }),
          NoEnergyCondition,
        ),
        [MergeHelpKey.MetaTask]: hint(
          new ValueMergeHelpStrategy({}),
          NoEnergyCondition,
          HasActiveMetaTaskCondition,
        ),
        [MergeHelpKey.Inventory]: hint(
          new EntitiesMergeHelpStrategy({
            world,
            entityFinder,
            conditions: [{ enabledComponents: ['inventoryItem'] }],
            randomEntity: true,
            forcePrevRandomEntity: true,
            gridCondition: { full: true },
          }),
          InventoryActionCondition,
        ),
        [MergeHelpKey.Generator]: hint(
          new EntitiesMergeHelpStrategy({
            world,
            entityFinder,
            conditions: [{ enabledComponents: ['emitOnTap'] }],
            randomEntity: true,
            gridCondition: { full: false },
          }),
        ),
        [MergeHelpKey.Resources]: hint(
          new EntitiesMergeHelpStrategy({
            world,
            entityFinder,
            conditions: [{ enabledComponents: ['resource'] }],
            randomEntity: true,
          }),
        ),
      } satisfies Readonly<Record<HintKey, MergeHelpStrategy>>,
      resetStates: [InputSystem.STATE, TutorialSystem.STATE_START_TUTORIAL_STEP],
    }),

    tutorial: new TutorialSystem({
      world,
      strategies: { scenario: new ScenarioStepStrategy({ conditions }) },
      tutorialRegistry: new AppTutorialRegistry({
        world,
        tutorials: screen.Tutorials,
        conditions,
        completed: MetaModules.tutorials,
      }),
    }),
  };
}
