import { type Entity, LAYER_DEFAULT } from '../../entities/Entity';
import type { Grid, Placed } from '../../entities/Grid';
import { pushedState, setState, type StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import type { PartCounts, RewardEntry, Task } from '../../tasks/Task';
import type { ITaskCollection } from '../../tasks/TaskCollection';
import { DestroySystem } from '../DestroySystem';
import { EntitySystem } from '../EntitySystem';
import { RemoveSystem } from '../RemoveSystem';
import { PipelineProcessSystem } from '../System';

/** Gives the player rewards of one type. */
export interface TaskRewardAdapter {
  applyReward(reward: RewardEntry): void;
}

export interface TaskSystemOptions {
  world: World;
  taskCollection?: ITaskCollection;
  /** By the type of the reward. Rewards of other types are not given. */
  rewardAdapters?: Readonly<Record<string, TaskRewardAdapter>>;
  /** States after which there may be new orders. */
  createStates?: readonly StateName[];
  /** States after which the board may hold more or fewer of the wanted entities. */
  updateStates?: readonly StateName[];
  /** Whether the views of handed-in entities are destroyed by `DestroySystem`. Otherwise the screen does it. */
  autoDestroyEntity?: boolean;
}

/** Completes orders with entities of the board, and counts which parts the board holds. */
export class TaskSystem extends PipelineProcessSystem {
  static readonly STATE_DO_COMPLETE_TASK = setState<{ grid: Grid; task: Task }>(
    Symbol('TaskSystem.STATE_DO_COMPLETE_TASK'),
  );
  static readonly STATE_COMPLETE_TASK = setState<{ task: Task; entities: readonly Entity[] }>(
    Symbol('TaskSystem.STATE_COMPLETE_TASK'),
  );
  /** New orders. */
  static readonly STATE_CREATE_TASKS = pushedState<Task>(Symbol('TaskSystem.STATE_CREATE_TASKS'));
  /** Orders whose counts have changed, and entities that are now wanted by an order or no longer are. */
  static readonly STATE_UPDATE_TASKS = pushedState<{ tasks: readonly Task[]; entities: readonly Entity[] }>(
    Symbol('TaskSystem.STATE_UPDATE_TASKS'),
  );

  static readonly DEFAULT_CREATE_STATES: readonly StateName[] = [TaskSystem.STATE_COMPLETE_TASK];
  static readonly DEFAULT_UPDATE_STATES: readonly StateName[] = [
    EntitySystem.STATE_PERMANENT_CREATE_ENTITY,
    DestroySystem.STATE_DESTROY,
    RemoveSystem.STATE,
  ];

  readonly #collection: ITaskCollection | undefined;
  readonly #rewardAdapters: Readonly<Record<string, TaskRewardAdapter>>;
  readonly #createStates: readonly StateName[];
  readonly #updateStates: readonly StateName[];
  readonly #autoDestroyEntity: boolean;

  constructor({
    world,
    taskCollection,
    rewardAdapters = {},
    createStates = TaskSystem.DEFAULT_CREATE_STATES,
    updateStates = TaskSystem.DEFAULT_UPDATE_STATES,
    autoDestroyEntity = true,
  }: TaskSystemOptions) {
    super({ world });
    this.#collection = taskCollection;
    this.#rewardAdapters = rewardAdapters;
    this.#createStates = createStates;
    this.#updateStates = updateStates;
    this.#autoDestroyEntity = autoDestroyEntity;
  }

  override process(): boolean {
    const collection = this.#collection;
    if (!collection) return false;
    const isCompleted = this.#complete(collection);
    if (this.world.hasState(this.#createStates)) this.#fill(collection);
    if (this.world.hasState(this.#updateStates)) this.#recount(collection);
    return isCompleted;
  }

  #complete(collection: ITaskCollection): boolean {
    const request = this.world.getState(TaskSystem.STATE_DO_COMPLETE_TASK)?.data;
    if (!request?.task.isActive) return false;
    const { grid, task } = request;
    // The player can tap the card again while it disappears.
    if (!collection.getAvailableTasks().includes(task)) return false;

    collection.completeTask(task);
    const entities = this.#takeParts(grid, task.parts);
    for (const reward of task.reward) this.#rewardAdapters[reward.type]?.applyReward(reward);
    this.world.setState(TaskSystem.STATE_COMPLETE_TASK, { task, entities });
    return true;
  }

  #takeParts(grid: Grid, parts: Readonly<PartCounts>): Entity[] {
    const left = { ...parts };
    const taken: Entity[] = [];
    for (const { entity, cell } of taskPartsOf(grid)) {
      const missing = left[entity.type] ?? 0;
      if (missing <= 0) continue;
      left[entity.type] = missing - 1;
      cell.setEntity(null);
      taken.push(entity);
      if (this.#autoDestroyEntity) this.world.pushState(DestroySystem.STATE_DESTROY, { cell, entity });
    }
    return taken;
  }

  #fill(collection: ITaskCollection): void {
    const tasks = collection.fillTasks();
    if (tasks.length > 0) this.world.pushState(TaskSystem.STATE_CREATE_TASKS, tasks);
  }

  #recount(collection: ITaskCollection): void {
    const wanted = collection.getParts();
    const counts: PartCounts = {};
    const entities: Entity[] = [];
    for (const grid of this.world.grids)
      for (const { entity, component } of taskPartsOf(grid)) {
        const isWanted = wanted.has(entity.type);
        if (isWanted) counts[entity.type] = (counts[entity.type] ?? 0) + 1;
        if (component.updateState(isWanted)) entities.push(entity);
      }

    const tasks = collection.getAvailableTasks();
    for (const task of tasks) task.updateState(counts);
    const changed = tasks.filter((task) => task.isChanged);
    if (changed.length > 0 || entities.length > 0)
      this.world.pushState(TaskSystem.STATE_UPDATE_TASKS, { tasks: changed, entities });
  }
}

/** Returns the entities that can be handed in, from the top left. Locks disable the component. */
const taskPartsOf = (grid: Grid): Placed<'taskPart'>[] =>
  grid
    .placed('taskPart')
    .filter(({ entity, component }) => component.enable && entity.layer === LAYER_DEFAULT);
