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
  /** Tells the player that the price is too high. */
  readonly onShortage: (task: AdventureTask) => void;
}

export interface CompletedTask {
  readonly task: AdventureTask;
  /** Set if the task was the last one of its day. */
  readonly isCompletedDay?: true;
}

/** The tasks of the house, and how far the player is in them. */
export class TaskMetaModule extends MetaModule {
  declare readonly events: EventEmitter<EventsOf<typeof TaskMetaModule>>;
  /** Emitted with a `CompletedTask`. `completeTask` waits for the listeners. */
  static readonly EVENT_COMPLETE_TASK = 'TaskMetaModule.EVENT_COMPLETE_TASK';
  /** Announced when tasks have been loaded, which can be after the start. */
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

  /** A day that turns out to be over brings rewards, so the other modules must be loaded. */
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
   * Pays for the task and does it. The promise holds until the player has seen the result; what has changed is whole
   * before the first wait.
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

  /** Those that the player chooses from: a story comes up when its piece is made. */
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

  /** Whether the board has no more need of the story: its piece is made, or the player is at another one. */
  isStoryReady(id: number): boolean {
    const { base, delivery } = this.#options.collections;
    // Nothing is known yet.
    if (base.getTaskState().totalCount === 0) return false;
    const current = delivery.getCurrentTask();
    return current?.id !== id || this.canExecuteTask(current);
  }

  /** Whether the player must earn more than these orders pay: on the last day, orders end with the need for them. */
  needsOrders(offered: readonly Pick<Task, 'reward'>[]): boolean {
    const { isAvailable, isLastAvailable, upcomingTasks } = this.getTaskDayState();
    if (!isLastAvailable) return isAvailable;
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

  /** The state of the latest day that was completed since the program started. */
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
      // The price is paid, whatever a listener makes of it.
      this.emitChange();
    }
    return true;
  }
}
