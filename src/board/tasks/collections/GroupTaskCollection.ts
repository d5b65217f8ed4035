import type { PlainRecord } from '#core/data/records';
import type { Task, TaskId } from '../Task';
import { BaseTaskCollection, type BaseTaskCollectionOptions, toIds, toNumber } from './BaseTaskCollection';
import type { TaskQuotaGetter } from './TaskQuotaGetter';

export interface GroupTaskCollectionOptions extends BaseTaskCollectionOptions<number> {
  quotaGetter: TaskQuotaGetter;
  /** The number of groups. The first one follows the last. Used with `loop`. */
  maxGroup?: number;
  loop?: boolean;
}

/** Offers orders in numbered groups. The next group follows when all orders of one are completed. */
export class GroupTaskCollection extends BaseTaskCollection<number> {
  readonly #quotaGetter: TaskQuotaGetter;
  readonly #maxGroup: number;
  readonly #loop: boolean;
  #group = 0;
  #groupTasks: readonly Task[] = [];
  /** The completed orders of the current group. */
  #completed: TaskId[] = [];

  constructor({ quotaGetter, maxGroup = 0, loop = false, ...options }: GroupTaskCollectionOptions) {
    super(options);
    this.#quotaGetter = quotaGetter;
    this.#maxGroup = maxGroup;
    this.#loop = loop;
  }

  get group(): number {
    return this.#group;
  }

  override get isCompleted(): boolean {
    return this.#groupTasks.length > 0 && this.#groupTasks.every(({ id }) => this.#completed.includes(id));
  }

  fillTasks(): Task[] {
    const filled = this.restoreTasks();
    if (!this.isAllowFill) return filled;
    this.#openNextGroup();
    if (this.isEmpty) this.#load();
    const limit = this.#quotaGetter.get(this.#group)?.limit ?? 0;
    const added = this.waiting.splice(0, Math.max(0, limit - this.offer.size));
    for (const task of added) this.activate(task);
    return [...filled, ...added];
  }

  serialize() {
    return {
      group: this.#group,
      activated: [...this.activated],
      completed: [...this.#completed],
      completedCount: this.completedCount,
    };
  }

  protected findActivated(): readonly Task[] {
    this.#load();
    const isActivated = ({ id }: Task) => this.activated.includes(id);
    const tasks = this.waiting.filter(isActivated);
    this.waiting = this.waiting.filter((task) => !isActivated(task));
    return tasks;
  }

  protected override onComplete(task: Task): void {
    this.#completed.push(task.id);
    this.#openNextGroup();
  }

  protected restore({ group, activated, completed, completedCount }: PlainRecord): void {
    this.#group = toNumber(group);
    this.#groupTasks = [];
    this.activated = toIds(activated);
    this.#completed = toIds(completed);
    this.completedCount = toNumber(completedCount);
  }

  #openNextGroup(): void {
    if (!this.isCompleted) return;
    this.#completed = [];
    this.#groupTasks = [];
    this.#group++;
    if (this.#loop && this.#maxGroup && this.#group === this.#maxGroup) this.#group = 0;
  }

  #load(): void {
    this.#groupTasks = this.registry.getTasks(this.#group);
    this.waiting = this.#groupTasks.filter(({ id }) => !this.#completed.includes(id));
  }
}
