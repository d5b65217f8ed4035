import { isRecord } from '#core/data/records';
import { inBackground } from '#framework/inBackground';
import type { Reward } from '#game/player/Reward';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import type { RewardsHandler } from '#game/rewards/RewardsHandler';
import type { AdventureTask } from './AdventureTask';
import { BaseTaskCollection } from './BaseTaskCollection';
import type { TaskDay } from './readTasks';
import type { TaskConfig } from './TaskConfig';

export interface DayTaskCollectionOptions {
  readonly taskConfig: Pick<TaskConfig<TaskDay>, 'get' | 'load'>;
  /** Gives the rewards of a finished day. */
  readonly rewardHandler: Pick<RewardsHandler, 'take'>;
  /** The last day that can be played. */
  readonly lastDay: number;
}

export interface TaskDayState {
  readonly id: number;
  readonly isStarted: boolean;
  readonly isAvailable: boolean;
  readonly isLastAvailable: boolean;
  /** Whether the player has finished the whole story, and no further day will follow. */
  readonly isStoryEnd: boolean;
  /** All tasks of the day that are not done, including those that are not offered yet. */
  readonly upcomingTasks: readonly AdventureTask[];
}

export interface TaskState {
  readonly day: number;
  readonly totalCount: number;
  readonly completedCount: number;
  readonly rewards: readonly Reward[];
}

/** The tasks of the current day. When all are done, the next day begins. After the last day, its tasks stay done. */
export class DayTaskCollection extends BaseTaskCollection<TaskDay> {
  readonly #options: DayTaskCollectionOptions;
  #day = 1;
  #isStarted = false;
  #completedIds: readonly number[] = [];
  #tasks: readonly AdventureTask[] = [];
  #isAddedNewTask = false;
  #completedTaskState: TaskState | null = null;
  #hasOpened = false;

  constructor(options: DayTaskCollectionOptions) {
    super(options.taskConfig);
    this.#options = options;
  }

  override parse(saved?: unknown): void {
    const { day, isStarted, ids } = isRecord(saved) ? saved : {};
    this.#day = Math.max(1, Math.floor(Number(day)) || 1);
    this.#isStarted = isStarted === true;
    this.#completedIds = Array.isArray(ids) ? ids.map(Number) : [];
    this.#tasks = [];
    this.#hasOpened = false;
  }

  override serialize() {
    return { day: this.#day, isStarted: this.#isStarted, ids: this.#completedIds };
  }

  /** The tasks are in the order in which they were offered. */
  override getTasks(): readonly AdventureTask[] {
    return this.#isAvailable ? this.#tasks : [];
  }

  override isAddedNewTask(): boolean {
    return this.#isAddedNewTask;
  }

  override execute(task: AdventureTask): boolean {
    if (!this.hasTask(task)) return false;
    this.#completedIds = [...this.#completedIds, task.id];
    if (this.#finishDay() && !this.#loaded) inBackground(this.open());
    this.#update();
    return true;
  }

  override startTask(): void {
    this.#isStarted = true;
  }

  /** Whether the player has seen the beginning of the day. */
  get isTold(): boolean {
    return this.#isStarted;
  }

  /** Tasks of earlier days count as completed. Returns false until the tasks of the day are loaded. */
  isCompletedTasks(ids: readonly number[]): boolean {
    const tasks = this.#loaded?.tasks ?? [];
    const [first] = tasks;
    if (!first) return false;
    const upcoming = this.#upcomingTasks;
    return ids.every(
      (id) => id < first.id || tasks.some((task) => task.id === id && !upcoming.includes(task)),
    );
  }

  getTaskDayState(): TaskDayState {
    return {
      id: this.#day,
      isStarted: this.#isStarted || this.#completedIds.length > 0,
      isAvailable: this.#isAvailable,
      isLastAvailable: this.#day === this.#options.lastDay,
      isStoryEnd: !this.#isAvailable && this.#loaded?.isStoryEnd === true,
      upcomingTasks: this.#upcomingTasks,
    };
  }

  getTaskState(): TaskState {
    const { tasks = [], rewards = [] } = this.#loaded ?? {};
    const completedCount = tasks.length - this.#upcomingTasks.length;
    return { day: this.#day, totalCount: tasks.length, completedCount, rewards };
  }

  /** The state of the latest day that was completed since the program started. */
  getCompletedTaskState(): TaskState | null {
    return this.#completedTaskState;
  }

  /** Returns the coins that the remaining tasks of this day cost. */
  getCountOfRemainingCoinsForCurrentTasks(): number {
    return this.#upcomingTasks
      .flatMap(({ price }) => price)
      .filter(({ type, name }) => type === UserItemSpec.Resources && name === UserItemName.Coin)
      .reduce((sum, { amount }) => sum + amount, 0);
  }

  getCountOfRemainingCoinsForAllTasks(): number {
    return (this.#loaded?.remainingCoins ?? 0) + this.getCountOfRemainingCoinsForCurrentTasks();
  }

  protected override get taskKey(): number {
    return Math.min(this.#day, this.#options.lastDay);
  }

  /**
   * The day may be over, because a new version of the game no longer has the tasks that were left. This is checked only
   * once. Otherwise a game with missing files would skip all days.
   */
  protected override onLoad(): boolean {
    const hasFinished = !this.#hasOpened && this.#finishDay();
    this.#hasOpened = true;
    if (hasFinished && !this.#loaded) inBackground(this.open());
    this.#update();
    return hasFinished;
  }

  get #loaded(): TaskDay | null {
    return this.taskConfig.get(this.taskKey);
  }

  get #isAvailable(): boolean {
    return this.#day <= this.#options.lastDay;
  }

  get #upcomingTasks(): readonly AdventureTask[] {
    const tasks = this.#isAvailable ? this.#loaded?.tasks : null;
    return (tasks ?? []).filter(({ id }) => !this.#completedIds.includes(id));
  }

  /** Begins the next day if no task is left. */
  #finishDay(): boolean {
    if (!this.#loaded || !this.#isAvailable || this.#upcomingTasks.length > 0) return false;
    this.#completedTaskState = this.getTaskState();
    this.#day++;
    this.#isStarted = false;
    this.#completedIds = [];
    this.#options.rewardHandler.take(this.#completedTaskState.rewards, 'new_day');
    return true;
  }

  #update(): void {
    const upcoming = this.#upcomingTasks;
    const isActive = ({ parentIds }: AdventureTask) =>
      parentIds.every((id) => this.#completedIds.includes(id));
    const active = upcoming.filter(isActive);
    const added = active.filter((task) => !this.#tasks.includes(task));
    this.#isAddedNewTask = added.length > 0;
    this.#tasks = [...this.#tasks.filter((task) => active.includes(task)), ...added];
    // The next day is loaded in advance, since completing a task does not wait for files.
    if (upcoming.length === 1 && this.#day < this.#options.lastDay)
      inBackground(this.taskConfig.load(this.#day + 1));
  }
}
