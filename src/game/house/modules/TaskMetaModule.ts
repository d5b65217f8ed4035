import type { Task } from '#board/tasks/Task';
import { handler } from '#core/collections/Signal';
import { isRecord } from '#core/data/records';
import type { EventEmitter, EventsOf } from '#core/events/EventEmitter';
import { MetaModule } from '#framework/meta-game/MetaModule';
import type { RewardsHandler } from '#game/rewards/RewardsHandler';
import { type AdventureTask, CollectionKeys } from '../tasks/AdventureTask';
import type { DayTaskCollection, TaskDayState, TaskState } from '../tasks/DayTaskCollection';
import type { MetaTaskCollection } from '../tasks/MetaTaskCollection';
import { canPay, pay, type PayHandlers, sumOf } from '../tasks/price';
import type { MapMetaModule } from './MapMetaModule';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    tasks: TaskMetaModule;
  }
}

export interface TaskCollections {
  readonly [CollectionKeys.Base]: DayTaskCollection;
  readonly [CollectionKeys.Delivery]: MetaTaskCollection;
}

export interface TaskMetaModuleOptions {
  readonly collections: TaskCollections;
  readonly payHandlers: PayHandlers;
  readonly rewardHandler: Pick<RewardsHandler, 'take'>;
  readonly map: Pick<MapMetaModule, 'addState'>;
  /** Called when the player cannot pay for the task. */
  readonly onShortage: (task: AdventureTask) => void;
}

export interface CompletedTask {
  readonly task: AdventureTask;
  /** Set if the task was the last one of its day. */
  readonly isCompletedDay?: true;
}

/** The tasks of the house, and the player's progress in them. */
export class TaskMetaModule extends MetaModule {
  declare readonly events: EventEmitter<EventsOf<typeof TaskMetaModule>>;
  /** Emitted with a `CompletedTask`. `completeTask` waits for the listeners. */
  static readonly EVENT_COMPLETE_TASK = 'TaskMetaModule.EVENT_COMPLETE_TASK';
  /** Announced when tasks have been loaded, which may happen after the start of the game. */
  static readonly EVENT_OPEN_TASKS = 'TaskMetaModule.EVENT_OPEN_TASKS';

  readonly #options: TaskMetaModuleOptions;
  #completedDay: TaskDayState | null = null;

  constructor(options: TaskMetaModuleOptions) {
    super();
    this.#options = options;
    for (const collection of this.#collections) collection.onOpen.on(handler(this.#onOpen, this));
  }

  override async init(saved?: unknown): Promise<void> {
    const { base, delivery } = this.#options.collections;
    const sections = isRecord(saved) ? saved : {};
    base.parse(sections.base);
    delivery.parse(sections.delivery);
  }

  /**
   * Loading the tasks can show that the day is over. This brings rewards, for which the other modules must be loaded.
   */
  override async afterInit(): Promise<void> {
    await this.#open();
  }

  override async release(): Promise<void> {
    for (const collection of this.#collections) collection.release();
  }

  override serialize(): Record<CollectionKeys, object> {
    const { base, delivery } = this.#options.collections;
    return { base: base.serialize(), delivery: delivery.serialize() };
  }

  /**
   * Pays for the task and completes it. All changes are made before the first `await`, so that they are saved together.
   * The promise resolves when the player has seen the result.
   */
  async completeTask(task: AdventureTask): Promise<void> {
    const before = this.getTaskDayState();
    if (!this.#execute(task)) return;
    const isCompletedDay = this.getTaskDayState().id !== before.id;
    if (isCompletedDay) this.#completedDay = before;
    const completed: CompletedTask = { task, ...(isCompletedDay && { isCompletedDay }) };
    await this.events.emitToAll(TaskMetaModule.EVENT_COMPLETE_TASK, completed);
  }

  canExecuteTask({ price }: AdventureTask): boolean {
    return canPay(price, this.#options.payHandlers);
  }

  getTasks(): readonly AdventureTask[] {
    return this.#collections.flatMap((collection) => collection.getTasks());
  }

  /**
   * The tasks that the player can choose. A task that needs a piece from the board is one of them only when the piece
   * is made.
   */
  getFilteredTasks(): readonly AdventureTask[] {
    const { base, delivery } = this.#options.collections;
    return [...base.getTasks(), ...delivery.getTasks().filter((task) => this.canExecuteTask(task))];
  }

  getFirstAvailableTask(): AdventureTask | null {
    return this.getTasks().find((task) => this.canExecuteTask(task)) ?? null;
  }

  hasAvailableTasks(): boolean {
    return this.getFirstAvailableTask() !== null;
  }

  /**
   * Whether the board no longer needs to make the piece for this story: the piece is made, or another story is the
   * current one.
   */
  isStoryReady(id: number): boolean {
    const { base, delivery } = this.#options.collections;
    // The tasks are not loaded yet.
    if (base.getTaskState().totalCount === 0) return false;
    const current = delivery.getCurrentTask();
    return current?.id !== id || this.canExecuteTask(current);
  }

  /**
   * Whether the player needs more coins than the offered orders pay. On the last day, new orders come only as long as
   * the remaining tasks cost more.
   */
  needsOrders(offered: readonly Pick<Task, 'reward'>[]): boolean {
    const { isAvailable, isLastAvailable, upcomingTasks } = this.getTaskDayState();
    // While the tasks of the last day are not loaded, nobody knows what they cost.
    if (!isLastAvailable || upcomingTasks.length === 0) return isAvailable;
    const price = upcomingTasks.flatMap((task) => task.price);
    const earned = offered.flatMap(({ reward }) =>
      reward.map((entry) => ({ ...entry, amount: -(entry.amount ?? 1) })),
    );
    const missing = sumOf([...price, ...earned]).filter(({ amount }) => amount > 0);
    return !canPay(missing, this.#options.payHandlers);
  }

  get isAddedNewTask(): boolean {
    return this.#collections.some((collection) => collection.isAddedNewTask());
  }

  getCollection<Key extends CollectionKeys>(key: Key): TaskCollections[Key] {
    return this.#options.collections[key];
  }

  getTaskState(): TaskState {
    return this.#options.collections.base.getTaskState();
  }

  getTaskDayState(): TaskDayState {
    return this.#options.collections.base.getTaskDayState();
  }

  /** Returns the state of the day that was completed last since the program started. */
  getCompletedDay(): TaskDayState | null {
    return this.#completedDay;
  }

  startDay(): void {
    this.startTask(CollectionKeys.Base);
  }

  startTask(key: CollectionKeys): void {
    this.getCollection(key).startTask();
    this.emitChange();
  }

  override async reset(): Promise<void> {
    for (const collection of this.#collections) collection.parse();
    this.#completedDay = null;
    this.emitChange();
    await super.reset();
    await this.#open();
  }

  get #collections(): readonly (DayTaskCollection | MetaTaskCollection)[] {
    const { base, delivery } = this.#options.collections;
    return [base, delivery];
  }

  async #open(): Promise<void> {
    await Promise.all(this.#collections.map((collection) => collection.open()));
  }

  #onOpen(hasProgressed: boolean): void {
    if (hasProgressed) this.emitChange();
    this.events.announce(TaskMetaModule.EVENT_OPEN_TASKS);
  }

  /** Synchronous, so that price, progress and rewards are saved together. */
  #execute(task: AdventureTask): boolean {
    const { payHandlers, rewardHandler, map, onShortage } = this.#options;
    const collection = this.#collections.find((one) => one.hasTask(task));
    if (!collection) return false;
    if (!pay(task.price, payHandlers, { sourced: 'task' })) {
      onShortage(task);
      return false;
    }
    try {
      collection.execute(task);
      rewardHandler.take(task.rewards, 'task');
      if (task.hasEntityStates) map.addState(task.entityStates);
    } finally {
      // The price is paid, so the change must be saved even if a listener fails.
      this.emitChange();
    }
    return true;
  }
}
