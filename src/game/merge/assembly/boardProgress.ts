import { EmitOnTapComponent } from '#board/components/EmitComponents';
import type { StateName } from '#board/entities/State';
import { InputSystem } from '#board/input/InputSystem';
import { UniqueActivationEntityPolicy } from '#board/systems/activation-system/ActivationEntityPolicy';
import { ActivationEntitySystem } from '#board/systems/activation-system/ActivationEntitySystem';
import { ChangeEntitySystem } from '#board/systems/change-entity-system/ChangeEntitySystem';
import { RemoveOnChangeEntitySystem } from '#board/systems/change-entity-system/RemoveOnChangeEntitySystem';
import { DestroySystem } from '#board/systems/DestroySystem';
import { EntitySystem } from '#board/systems/EntitySystem';
import { ReplaceInventorySystem } from '#board/systems/inventory-system/ReplaceInventorySystem';
import { LoadSystem } from '#board/systems/load/LoadSystem';
import { LockSystem } from '#board/systems/lock-system/LockSystem';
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
import { OnCreateUpdateEntityProbabilitySystem } from '#board/systems/probability-system/OnCreateUpdateEntityProbabilitySystem';
import { OnEmitUpdateEntityProbabilityByTaskSystem } from '#board/systems/probability-system/OnEmitUpdateEntityProbabilityByTaskSystem';
import {
  SelectEntityProbabilityOnTapSystem,
  SelectEntityProbabilitySystem,
} from '#board/systems/probability-system/SelectEntityProbabilitySystem';
import { UpdateEmitEntityProbabilitySystem } from '#board/systems/probability-system/UpdateEmitEntityProbabilitySystem';
import { UpdateSelectableEntityProbabilitySystem } from '#board/systems/probability-system/UpdateSelectableEntityProbabilitySystem';
import { RemoveSystem } from '#board/systems/RemoveSystem';
import { SaleSystem } from '#board/systems/sale-system/SaleSystem';
import { SyncStateSystem } from '#board/systems/sync-state-system/SyncStateSystem';
import { EntityTaskSystem } from '#board/systems/task-system/EntityTaskSystem';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import { UpdateEntityTaskSystem } from '#board/systems/task-system/UpdateEntityTaskSystem';
import { OnLockUpdateTimerByTaskSystem } from '#board/systems/timer-system/OnLockUpdateTimerByTaskSystem';
import { OnLockUpdateUnlockResourceByTaskSystem } from '#board/systems/timer-system/OnLockUpdateUnlockResourceByTaskSystem';
import { ScenarioStepStrategy } from '#board/systems/tutorial-system/TutorialStepStrategy';
import { TutorialSystem } from '#board/systems/tutorial-system/TutorialSystem';
import { DI } from '#core/di/DI';
import type { Descriptor } from '#core/di/Descriptor';
import { OnTaskCompleteEntityProbabilityFactory } from '../deliveries/OnTaskCompleteEntityProbabilityFactory';
import { UserItemTaskRewardAdapter } from '../orders/UserItemTaskRewardAdapter';
import { ChangeMetaTaskGridEntityStrategy } from '../items/storyReplacements';
import { createSyncAdapter } from '../sync/createSyncAdapter';
import { syncStates } from '../sync/syncStates';
import { AppTutorialRegistry } from '../tutorial/AppTutorialRegistry';
import { UserItemSpec } from '../../configs/UserItemConfig';
import { MergeHelpKey } from '../boardNames';
import { MergeTutorialConfig } from '../tutorial/MergeTutorialConfig';
import { type BoardSurroundings, fieldOf, shared, system, type SystemEntry } from './BoardContext';

const world = shared('World');

const reward = (spec: UserItemSpec) =>
  DI.instance(UserItemTaskRewardAdapter, {
    userItemManager: shared('UserItemManager'),
    spec,
    payload: { sourced: 'merge_task' },
  });

/** After any of these, the board may hold more or less of what is asked for. */
const stockStates: readonly StateName[] = [
  EntitySystem.STATE_PERMANENT_CREATE_ENTITY,
  DestroySystem.STATE_DESTROY,
  RemoveSystem.STATE,
  SaleSystem.STATE_SALE,
  SaleSystem.STATE_UNDO_SALE,
  LockSystem.STATE_LOCK,
  LockSystem.STATE_UNLOCK,
  TaskSystem.STATE_COMPLETE_TASK,
];

const orderSystem = system(TaskSystem, {
  world,
  taskCollection: shared('OrderCollection'),
  rewardAdapters: {
    [UserItemSpec.Resources]: reward(UserItemSpec.Resources),
    [UserItemSpec.Entities]: reward(UserItemSpec.Entities),
    [UserItemSpec.Meta]: reward(UserItemSpec.Meta),
  },
  createStates: [...stockStates, LoadSystem.STATE],
  updateStates: stockStates,
  // What is handed in flies to the card of its order first.
  autoDestroyEntity: false,
});

const deliveries = {
  world,
  taskRegistries: { 'delivery-1': shared('EntityTaskRegistry') },
  updateStates: [...stockStates, TaskSystem.STATE_UPDATE_TASKS, EntityTaskSystem.STATE_ADD_TASK_PART],
};

export const entityTaskSystem = DI.instance(EntityTaskSystem, {
  ...deliveries,
  autoComplete: true,
  createStates: [EntitySystem.STATE_PERMANENT_CREATE_ENTITY],
});

const deliverySystems: readonly SystemEntry[] = [
  [EntityTaskSystem.KEY, shared('EntityTaskSystem')],
  system(UpdateEntityTaskSystem, deliveries),
  system(OnLockUpdateUnlockResourceByTaskSystem, { world }),
  system(OnLockUpdateTimerByTaskSystem, { world }),
  system(OnEmitUpdateEntityProbabilityByTaskSystem, {
    world,
    probabilityFactory: DI.instance(OnTaskCompleteEntityProbabilityFactory, {
      rewardProbabilityFactory: shared('RewardProbabilityFactory'),
      taskRegistry: shared('EntityTaskRegistry'),
      isStoryTaskReady: shared('StoryTaskCheck'),
    }),
    updateEmitComponent: EmitOnTapComponent,
  }),
];

/** The story may have moved on. */
const storyStates: readonly StateName[] = [LoadSystem.STATE, TaskSystem.STATE_COMPLETE_TASK];

const storySystems: readonly SystemEntry[] = [
  system(ChangeEntitySystem, {
    world,
    strategy: DI.instance(ChangeMetaTaskGridEntityStrategy, {
      entitySystem: shared('EntitySystem'),
      isStoryTaskReady: shared('StoryTaskCheck'),
    }),
    triggerStates: storyStates,
  }),
  system(RemoveOnChangeEntitySystem, { world }),
  system(ReplaceInventorySystem, {
    world,
    getInventoryItems: DI.function(
      (inventory: BoardSurroundings['MetaModules']['inventory']) => () => inventory.getInventoryEntities(),
      fieldOf('MetaModules', 'inventory'),
    ),
    items: fieldOf('MetaModules', 'entities'),
    entityFactory: shared('EntityFactory'),
    getReplacement: shared('ReplacementGetter'),
    triggerStates: storyStates,
  }),
  system(UpdateEmitEntityProbabilitySystem, {
    world,
    probabilityFactory: shared('RewardProbabilityFactory'),
    triggerStates: storyStates,
  }),
];

const choiceSystems: readonly SystemEntry[] = [
  system(SelectEntityProbabilitySystem, { world }),
  system(SelectEntityProbabilityOnTapSystem, { world }),
  system(UpdateSelectableEntityProbabilitySystem, { world }),
  system(OnCreateUpdateEntityProbabilitySystem, { world }),
  system(ActivationEntitySystem, {
    world,
    policy: DI.instance(UniqueActivationEntityPolicy, {
      world,
      states: [
        ActivationEntitySystem.STATE_ACTIVATION,
        EntitySystem.STATE_PERMANENT_CREATE_ENTITY,
        RemoveSystem.STATE,
        DestroySystem.STATE_DESTROY,
      ],
    }),
  }),
];

const syncSystem = system(SyncStateSystem, {
  world,
  syncAdapter: DI.function(
    createSyncAdapter,
    shared('MetaModules'),
    DI.function(({ tiles }: BoardSurroundings['Documents']['state']) => tiles, fieldOf('Documents', 'state')),
  ),
  syncStates,
});

type HintCondition =
  'NoCurrentWindow' | 'NoEnergyCondition' | 'HasActiveMetaTaskCondition' | 'InventoryActionCondition';

/** Every fifth second of a pause, unless a tutorial is on or one of the conditions does not hold. */
const hint = (mergeHelpStrategy: Descriptor<MergeHelpStrategy>, ...conditions: HintCondition[]) =>
  DI.instance(InactiveEveryMergeHelpStrategy, {
    world,
    inactiveEverySeconds: 5,
    mergeHelpStrategy: DI.instance(ConditionalMergeHelpStrategy, {
      conditions: ['NoCurrentWindow' as const, ...conditions].map(shared),
      mergeHelpStrategy: DI.instance(TutorialInactiveMergeHelpStrategy, { world, mergeHelpStrategy }),
    }),
  });

const pointing = { world, entityFinder: shared('EntityFinder') };

const hintSystems: readonly SystemEntry[] = [
  system(InactiveTimerSystem, {
    world,
    strategies: [DI.instance(InactiveEveryTimerStrategy, { world, inactiveEverySeconds: 1 })],
    resetStates: [InputSystem.STATE],
  }),
  system(MergeHelpSystem, {
    world,
    // The first that has something to say is heard.
    strategies: {
      [CompleteTaskMergeHelpStrategy.KEY]: hint(DI.instance(CompleteTaskMergeHelpStrategy, { world })),
      [SimilarNotTaskMergeHelpStrategy.KEY]: hint(
        DI.instance(SimilarNotTaskMergeHelpStrategy, {
          world,
          mergeSystem: shared('MergeSystem'),
          taskCollection: shared('OrderCollection'),
        }),
      ),
      [MergeHelpKey.EnergyResources]: hint(
        DI.instance(EntitiesMergeHelpStrategy, {
          ...pointing,
          conditions: [5, 4, 3, 2, 1].map((level) => ({ type: `energy-${level}` })),
          limit: 1,
        }),
        'NoEnergyCondition',
      ),
      [MergeHelpKey.MetaTask]: hint(
        DI.instance(ValueMergeHelpStrategy, {}),
        'NoEnergyCondition',
        'HasActiveMetaTaskCondition',
      ),
      [MergeHelpKey.Inventory]: hint(
        DI.instance(EntitiesMergeHelpStrategy, {
          ...pointing,
          conditions: [{ enabledComponents: ['inventoryItem'] }],
          randomEntity: true,
          forcePrevRandomEntity: true,
          gridCondition: { full: true },
        }),
        'InventoryActionCondition',
      ),
      [MergeHelpKey.Generator]: hint(
        DI.instance(EntitiesMergeHelpStrategy, {
          ...pointing,
          conditions: [{ enabledComponents: ['emitOnTap'] }],
          randomEntity: true,
          gridCondition: { full: false },
        }),
      ),
      [MergeHelpKey.Resources]: hint(
        DI.instance(EntitiesMergeHelpStrategy, {
          ...pointing,
          conditions: [{ enabledComponents: ['resource'] }],
          randomEntity: true,
        }),
      ),
    },
    resetStates: [InputSystem.STATE, TutorialSystem.STATE_START_TUTORIAL_STEP],
  }),
  system(TutorialSystem, {
    world,
    strategies: { scenario: DI.instance(ScenarioStepStrategy, { conditions: shared('TutorialConditions') }) },
    tutorialRegistry: DI.instance(AppTutorialRegistry, {
      world,
      tutorials: DI.raw(MergeTutorialConfig),
      conditions: shared('TutorialConditions'),
      completed: fieldOf('MetaModules', 'tutorials'),
    }),
  }),
];

/** What leads the player on: orders, deliveries, the story, hints, and that nothing of it is lost. */
export const progressSystems: readonly SystemEntry[] = [
  orderSystem,
  ...deliverySystems,
  ...storySystems,
  ...choiceSystems,
  ...hintSystems,
  syncSystem,
];
