import type { PlainRecord } from '#core/data/records';
import type { ComponentKey } from '../../entities/ComponentTypes';
import type { Task, TaskId } from '../Task';
import type { TaskQuery } from '../TaskQuery';
import { BaseTaskCollection, type BaseTaskCollectionOptions, toIds, toNumber } from './BaseTaskCollection';
import type { TaskQuota, TaskQuotaGetter } from './TaskQuotaGetter';

/** Finds entities of the board by components that they have and do not have. */
export interface IEntityResolver {
  findByComponent(
    enabled: readonly ComponentKey[],
    disabled?: readonly ComponentKey[],
  ): readonly { type: string }[];
}

export interface FilterTaskCollectionOptions extends BaseTaskCollectionOptions<TaskQuery> {
  entityResolver?: IEntityResolver;
  /** Returns the current group of the main orders, on which the quota depends. */
  getGroup: () => number;
  quotaGetter: TaskQuotaGetter;
  /** The number of orders that are chosen at a time. */
  poolLimit?: number;
  /** Orders are chosen by the entities that have all these components. */
  entityFilter?: readonly ComponentKey[];
}

/** Offers orders that fit the board. After a restart it offers the same ones again, even if they no longer fit. */
export class FilterTaskCollection extends BaseTaskCollection<TaskQuery> {
  protected readonly poolLimit: number;
  protected readonly entityFilter: readonly ComponentKey[];
  protected readonly entityResolver: IEntityResolver | undefined;
  /** The ids of the offered orders. After a restart these are known before the orders are created again. */
  protected activated: TaskId[] = [];
  readonly #getGroup: () => number;
  readonly #quotaGetter: TaskQuotaGetter;

  constructor({
    entityResolver,
    getGroup,
    quotaGetter,
    poolLimit = 1,
    entityFilter = [],
    ...options
  }: FilterTaskCollectionOptions) {
    super(options);
    this.entityResolver = entityResolver;
    this.#getGroup = getGroup;
    this.#quotaGetter = quotaGetter;
    this.poolLimit = poolLimit;
    this.entityFilter = entityFilter;
  }

  get query(): TaskQuery {
    return {
      limit: this.poolLimit,
      activatedTasks: [...this.activated],
      filter: this.boardTypes,
      shuffle: true,
    };
  }

  fillTasks(query: TaskQuery = {}): Task[] {
    if (!this.isAllowFill) return [];
    const filled: Task[] = [];
    // Choose orders only when there is a free place for one. Otherwise the board would change before they are
    // offered.
    if (this.waiting.length === 0 && (this.hasFreePlace || this.activated.length > this.offer.size))
      filled.push(...this.load(query));
    while (this.hasFreePlace) {
      const task = this.waiting.shift();
      if (!task) break;
      this.activate(task);
      filled.push(task);
    }
    return filled;
  }

  serialize(): object {
    return { activated: [...this.activated], completedCount: this.completedCount };
  }

  protected get quota(): TaskQuota {
    return this.#quotaGetter.get(this.#getGroup()) ?? { group: 0, limit: 0 };
  }

  protected get hasFreePlace(): boolean {
    return this.offer.size < this.quota.limit;
  }

  protected get boardTypes(): string[] {
    return (this.entityResolver?.findByComponent(this.entityFilter, ['lock']) ?? []).map(({ type }) => type);
  }

  /** Chooses the next orders. Returns those that were already offered before a restart. */
  protected load(query: TaskQuery): Task[] {
    const activated = new Set(this.activated);
    const offered = new Set([...this.offer].map(({ id }) => id));
    const restored: Task[] = [];
    for (const task of this.registry.getTasks(Object.assign({}, query, this.query))) {
      if (!activated.has(task.id)) this.waiting.push(task);
      else if (!offered.has(task.id)) restored.push(task);
    }
    for (const task of restored) this.activate(task);
    return restored;
  }

  protected activate(task: Task): void {
    this.offer.add(task);
    this.#noteOffer();
  }

  protected onComplete(_task: Task): void {
    this.#noteOffer();
  }

  protected restore({ activated, completedCount }: PlainRecord): void {
    this.activated = toIds(activated);
    this.completedCount = toNumber(completedCount);
  }

  #noteOffer(): void {
    this.activated = [...this.offer].map(({ id }) => id);
  }
}
