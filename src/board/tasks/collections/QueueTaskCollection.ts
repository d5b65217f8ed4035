import type { PlainRecord } from '#core/data/records';
import { now } from '#core/time/now';
import type { EntityInfoGetter } from '../registries/taskFilters';
import type { Task, TaskId } from '../Task';
import type { TaskQuery } from '../TaskQuery';
import { toIds, toNumber } from './BaseTaskCollection';
import { FilterTaskCollection, type FilterTaskCollectionOptions } from './FilterTaskCollection';

/** The number of orders of one line of entities that can be offered: at first, at least and at most. */
export type LineSlots = readonly [start: number, min: number, max: number];

export interface QueueTaskCollectionOptions extends FilterTaskCollectionOptions {
  lineConfig?: Readonly<Record<string, LineSlots>>;
  entityInfoGetter?: EntityInfoGetter;
}

/** A completed order uses up one of the places for new orders. Places become free again one by one over time. */
export class QueueTaskCollection extends FilterTaskCollection {
  readonly #lineConfig: Readonly<Record<string, LineSlots>>;
  readonly #getInfo: EntityInfoGetter | undefined;
  readonly #lineSlots: Record<string, number>;
  /** The number of free places after the last completion. */
  #count = 0;
  #timeLastComplete = 0;
  /** The orders that were completed last, the oldest first. */
  #completed: TaskId[] = [];

  constructor({ lineConfig = {}, entityInfoGetter, poolLimit = 20, ...options }: QueueTaskCollectionOptions) {
    super({ ...options, poolLimit });
    this.#lineConfig = lineConfig;
    this.#getInfo = entityInfoGetter;
    this.#lineSlots = Object.fromEntries(Object.entries(lineConfig).map(([line, [start]]) => [line, start]));
  }

  get countFreeSlots(): number {
    const { limit, cooldownTime, queueLimit } = this.quota;
    if (!cooldownTime || !queueLimit) return limit;
    // A time in the future means that the device's clock was ahead. The player must not wait until then.
    this.#timeLastComplete = Math.min(this.#timeLastComplete, now());
    const regained = Math.floor((now() - this.#timeLastComplete) / cooldownTime);
    return Math.min(this.#count + regained, queueLimit);
  }

  /** Despite its name, whether there is a free place for another order. */
  get isCooldown(): boolean {
    return this.countFreeSlots > this.offer.size;
  }

  override get query(): TaskQuery {
    return {
      lineSlots: this.#lineSlots,
      completed: [...this.#completed],
      activatedTasks: [...this.activated],
      filter: this.boardTypes,
      shuffle: true,
    };
  }

  override serialize(): object {
    return {
      count: this.#count,
      timeLastComplete: this.#timeLastComplete,
      completed: [...this.#completed],
      ...super.serialize(),
    };
  }

  protected override get hasFreePlace(): boolean {
    return super.hasFreePlace && this.isCooldown;
  }

  protected override load(query: TaskQuery): void {
    super.load(query);
    const completed = this.#completed;
    if (this.waiting.length > 0 || completed.length === 0) return;
    // Perhaps all orders that fit were completed recently. Allow them again.
    this.#completed = [];
    super.load(query);
    // None fits at all, for example because each line has its order. The completed ones still have to wait.
    if (this.isEmpty) this.#completed = completed;
  }

  protected override activate(task: Task): void {
    super.activate(task);
    this.#changeLineSlots(task, -1);
  }

  protected override onComplete(task: Task): void {
    this.#completed.push(task.id);
    if (this.poolLimit) this.#completed = this.#completed.slice(-this.poolLimit);
    this.#changeLineSlots(task, 1);
    this.#count = Math.max(0, this.countFreeSlots - 1);
    this.#timeLastComplete = now();
  }

  protected override restore(saved: PlainRecord): void {
    super.restore(saved);
    this.#count = toNumber(saved.count);
    this.#timeLastComplete = toNumber(saved.timeLastComplete);
    this.#completed = toIds(saved.completed);
  }

  #changeLineSlots({ payload: { filter = [] } }: Task, delta: number): void {
    const lines = new Set(filter.map((type) => this.#getInfo?.(type)?.line));
    for (const line of lines) {
      if (line === undefined) continue;
      const [start, min, max] = this.#lineConfig[line] ?? [0, 0, 0];
      const slots = (this.#lineSlots[line] ?? start) + delta;
      this.#lineSlots[line] = Math.max(min, Math.min(slots, max));
    }
  }
}
