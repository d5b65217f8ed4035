import type { PlainRecord } from '#core/data/records';
import type { ComponentKey } from '../../entities/ComponentTypes';
import type { Task } from '../Task';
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

  override get isEmpty(): boolean {
    return this.waiting.length === 0;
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
    const filled = this.restoreTasks();
    if (!this.isAllowFill) return filled;
    const requiredParts = new Set(query.requiredParts);
    const isFree = ({ parts }: Task) => !Object.keys(parts).some((part) => requiredParts.has(part));
    // Choose orders only when there is a free place for one. Otherwise the board would change before they are
    // offered.
    while (this.hasFreePlace) {
      // Since these orders were chosen, another order may have started to ask for the same items.
      this.waiting = this.waiting.filter(isFree);
      if (this.isEmpty) this.load({ ...query, requiredParts });
      const task = this.waiting.shift();
      if (!task) break;
      this.activate(task);
      for (const part of Object.keys(task.parts)) requiredParts.add(part);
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

  /** Chooses the next orders. */
  protected load(query: TaskQuery): void {
    const tasks = this.registry.getTasks(Object.assign({}, query, this.query));
    this.waiting = tasks.filter(({ id }) => !this.activated.includes(id));
  }

  protected findActivated(): readonly Task[] {
    const activatedTasks = this.activated;
    return this.registry
      .getTasks({ activatedTasks, limit: 0 })
      .filter(({ id }) => activatedTasks.includes(id));
  }

  protected restore({ activated, completedCount }: PlainRecord): void {
    this.activated = toIds(activated);
    this.completedCount = toNumber(completedCount);
  }
}
