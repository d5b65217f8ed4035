import type { PlainRecord } from '#core/data/records';
import type { ComponentKey } from '../../entities/ComponentTypes';
import type { Task, TaskId } from '../Task';
import type { TaskQuery } from '../TaskQuery';
import { BaseTaskCollection, type BaseTaskCollectionOptions, toIds, toNumber } from './BaseTaskCollection';
import type { TaskQuota, TaskQuotaGetter } from './TaskQuotaGetter';

/** Finds the board's entities by the components they have and those they lack. */
export interface IEntityResolver {
  findByComponent(
    enabled: readonly ComponentKey[],
    disabled?: readonly ComponentKey[],
  ): readonly { type: string }[];
}

export interface FilterTaskCollectionOptions extends BaseTaskCollectionOptions<TaskQuery> {
  entityResolver?: IEntityResolver;
  /** The group of the main line of orders, which decides the quota. */
  getGroup: () => number;
  quotaGetter: TaskQuotaGetter;
  /** How many orders are drawn at a time. */
  poolLimit?: number;
  /** Only entities with all these components count for the choice of orders. */
  entityFilter?: readonly ComponentKey[];
}

/** Orders that fit the board. Those on offer come back after a restart, whatever the board holds by then. */
export class FilterTaskCollection extends BaseTaskCollection<TaskQuery> {
  protected readonly poolLimit: number;
  protected readonly entityFilter: readonly ComponentKey[];
  protected readonly entityResolver: IEntityResolver | undefined;
  /** The ids of the orders on offer, also while these are not built again after a restart. */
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
    // Without a free place, orders would be drawn for a board that has long changed when they come up.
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

  /** Draws the next orders, and answers those that were on offer before a restart and are again. */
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
