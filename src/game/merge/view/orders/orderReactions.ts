import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import { TaskPartComponent } from '#board/components/TaskPartComponent';
import type { GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import { reaction, type ReactionTable } from '#board/systems/game-action/reaction';
import { LoadSystem } from '#board/systems/load/LoadSystem';
import { EntityTaskSystem } from '#board/systems/task-system/EntityTaskSystem';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import { TailTaskSortStrategy } from '#board/tasks/taskSorting';
import {
  EntityTaskAddPartAnimationBuilder,
  EntityTaskCollectPartAnimationBuilder,
  IndicatorEntityTaskPartBuilder,
  ProgressEntityTaskPartBuilder,
  UpdateEntityTaskPartBuilder,
} from '#board/view/builders/deliveries';
import type { FlyingRewards } from '#game/rewards/view/FlyingRewards';
import type { BoardParts } from '../../assembly/BoardSurroundings';
import { type MergeDecoratorType, MergeDecoratorTypes as Decorator, type WantedBy } from '../../boardNames';
import { CompleteTaskAnimationBuilder } from './CompleteTaskAnimationBuilder';
import type { OrderList } from './orderList';

/** Changes the list when the animations of the run are played, not during the run itself. */
const shown = <Item>(show: (records: readonly Item[]) => void): GameActionBuilder<Item> => ({
  build: (records) => [[{ animation: new FunctionAnimation(() => show(records)) }]],
});

/** Reactions that update the orders and deliveries on the screen. */
export function orderReactions(
  { world }: BoardParts,
  { collection, placeholder, addOrders, showReady }: OrderList,
  rewards: FlyingRewards,
): ReactionTable {
  // Incomplete orders of the story are shown last.
  collection.sortStrategy = new TailTaskSortStrategy(['meta']);
  const isEmpty = () => world.getComponent('tasks')?.availableTasks.length === 0;
  const progress = new ProgressEntityTaskPartBuilder(Decorator.Progress);
  const marks = new UpdateEntityTaskPartBuilder({
    decorators: {
      'delivery-1': Decorator.Delivery,
      [TaskPartComponent.DEFAULT_SOURCE_TASKS]: Decorator.Task,
    } satisfies Readonly<Record<WantedBy, MergeDecoratorType>>,
  });
  return [
    [
      reaction(EntityTaskSystem.STATE_COLLECT_TASK_PART, new EntityTaskCollectPartAnimationBuilder()),
      reaction(EntityTaskSystem.STATE_ADD_TASK_PART, new EntityTaskAddPartAnimationBuilder()),
      reaction(EntityTaskSystem.STATE_ADD_TASK_PART, progress),
      reaction(EntityTaskSystem.STATE_COLLECT_TASK_PART, progress),
      reaction(EntityTaskSystem.STATE_CREATE_TASKS, progress),
      reaction(EntityTaskSystem.STATE_RESTORE_TASKS, progress),
      reaction(
        EntityTaskSystem.STATE_UPDATE_TASK_PARTS,
        new IndicatorEntityTaskPartBuilder([Decorator.DeliveryArrow, Decorator.DeliveryShine]),
      ),
    ],
    [reaction(TaskSystem.STATE_COMPLETE_TASK, new CompleteTaskAnimationBuilder({ collection, rewards }))],
    [
      reaction(
        LoadSystem.STATE,
        shown(() => placeholder.toggle(isEmpty(), false)),
      ),
      reaction(
        TaskSystem.STATE_COMPLETE_TASK,
        shown(() => placeholder.toggle(isEmpty())),
      ),
      reaction(
        TaskSystem.STATE_CREATE_TASKS,
        shown((tasks) => {
          placeholder.toggle(false);
          addOrders(tasks);
        }),
      ),
      reaction(
        TaskSystem.STATE_UPDATE_TASKS,
        shown((updates) => {
          collection.updateTaskViews(updates.flatMap(({ tasks }) => tasks));
          showReady();
        }),
      ),
      reaction(EntityTaskSystem.STATE_UPDATE_TASK_PARTS, marks),
      reaction(TaskSystem.STATE_UPDATE_TASKS, marks),
    ],
  ];
}
