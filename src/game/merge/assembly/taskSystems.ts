import { EmitOnTapComponent } from '#board/components/EmitComponents';
import type { StateName } from '#board/entities/State';
import { ChangeEntitySystem } from '#board/systems/change-entity-system/ChangeEntitySystem';
import { RemoveOnChangeEntitySystem } from '#board/systems/change-entity-system/RemoveOnChangeEntitySystem';
import { DestroySystem } from '#board/systems/DestroySystem';
import { EntitySystem } from '#board/systems/EntitySystem';
import { ReplaceInventorySystem } from '#board/systems/inventory-system/ReplaceInventorySystem';
import { LoadSystem } from '#board/systems/load/LoadSystem';
import { LockSystem } from '#board/systems/lock-system/LockSystem';
import { OnEmitUpdateEntityProbabilityByTaskSystem } from '#board/systems/probability-system/OnEmitUpdateEntityProbabilityByTaskSystem';
import { RewardProbabilityFactory } from '#board/systems/probability-system/RewardProbabilityFactory';
import { UpdateEmitEntityProbabilitySystem } from '#board/systems/probability-system/UpdateEmitEntityProbabilitySystem';
import { RemoveSystem } from '#board/systems/RemoveSystem';
import { SaleSystem } from '#board/systems/sale-system/SaleSystem';
import { EntityTaskSystem } from '#board/systems/task-system/EntityTaskSystem';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import {
  type IEntityTaskRegistry,
  UpdateEntityTaskSystem,
} from '#board/systems/task-system/UpdateEntityTaskSystem';
import { OnLockUpdateTimerByTaskSystem } from '#board/systems/timer-system/OnLockUpdateTimerByTaskSystem';
import { OnLockUpdateUnlockResourceByTaskSystem } from '#board/systems/timer-system/OnLockUpdateUnlockResourceByTaskSystem';
import { UserItemSpec } from '#game/player/UserItemConfig';
import type { WantedBy } from '../boardNames';
import { EntityTaskRegistry } from '../deliveries/EntityTaskRegistry';
import { OnTaskCompleteEntityProbabilityFactory } from '../deliveries/OnTaskCompleteEntityProbabilityFactory';
import { ChangeMetaTaskGridEntityStrategy, createReplacementGetter } from '../items/storyReplacements';
import { UserItemTaskRewardAdapter } from '../orders/UserItemTaskRewardAdapter';
import type { BoardParts } from './BoardSurroundings';

/** States after which the board may hold more or fewer of the wanted items. */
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

/** States after which the story may have moved on. */
const storyStates: readonly StateName[] = [LoadSystem.STATE, TaskSystem.STATE_COMPLETE_TASK];

/** Systems for orders, deliveries, and items that the story no longer needs. */
export function createTaskSystems({
  world,
  entitySystem,
  entityFactory,
  Documents,
  MetaModules: { deliveryTasks, inventory, entities },
  OrderCollection,
  UserItemManager,
  StoryTaskGetter,
  StoryTaskCheck: isStoryTaskReady,
}: BoardParts) {
  const reward = (spec: UserItemSpec) =>
    new UserItemTaskRewardAdapter({
      userItemManager: UserItemManager,
      spec,
      payload: { sourced: 'merge_task' },
    });
  const taskRegistry = new EntityTaskRegistry({
    deliveries: deliveryTasks,
    getStoryTask: StoryTaskGetter,
    isStoryTaskReady,
  });
  const delivering = {
    world,
    taskRegistries: { 'delivery-1': taskRegistry } satisfies Partial<Record<WantedBy, IEntityTaskRegistry>>,
    updateStates: [...stockStates, TaskSystem.STATE_UPDATE_TASKS, EntityTaskSystem.STATE_ADD_TASK_PART],
  };
  const getReplacement = createReplacementGetter(Documents.entities, isStoryTaskReady);
  const rewardProbabilityFactory = new RewardProbabilityFactory({ getReplacement });

  return {
    task: new TaskSystem({
      world,
      taskCollection: OrderCollection,
      rewardAdapters: {
        [UserItemSpec.Resources]: reward(UserItemSpec.Resources),
        [UserItemSpec.Entities]: reward(UserItemSpec.Entities),
        [UserItemSpec.Meta]: reward(UserItemSpec.Meta),
      },
      createStates: [...stockStates, LoadSystem.STATE],
      updateStates: stockStates,
      // The items fly to the card of the order first; the screen removes them.
      autoDestroyEntity: false,
    }),

    entityTask: new EntityTaskSystem({
      ...delivering,
      autoComplete: true,
      createStates: [EntitySystem.STATE_PERMANENT_CREATE_ENTITY],
    }),
    updateEntityTask: new UpdateEntityTaskSystem(delivering),
    onLockUpdateUnlockResourceByTask: new OnLockUpdateUnlockResourceByTaskSystem({ world }),
    onLockUpdateTimerByTask: new OnLockUpdateTimerByTaskSystem({ world }),
    onEmitUpdateEntityProbabilityByTask: new OnEmitUpdateEntityProbabilityByTaskSystem({
      world,
      probabilityFactory: new OnTaskCompleteEntityProbabilityFactory({
        rewardProbabilityFactory,
        taskRegistry,
        isStoryTaskReady,
      }),
      updateEmitComponent: EmitOnTapComponent,
    }),

    changeEntity: new ChangeEntitySystem({
      world,
      strategy: new ChangeMetaTaskGridEntityStrategy({ entitySystem, isStoryTaskReady }),
      triggerStates: storyStates,
    }),
    removeOnChangeEntity: new RemoveOnChangeEntitySystem({ world }),
    replaceInventory: new ReplaceInventorySystem({
      world,
      getInventoryItems: () => inventory.getInventoryEntities(),
      items: entities,
      entityFactory,
      getReplacement,
      triggerStates: storyStates,
    }),
    updateEmitEntityProbability: new UpdateEmitEntityProbabilitySystem({
      world,
      probabilityFactory: rewardProbabilityFactory,
      triggerStates: storyStates,
    }),
  };
}
