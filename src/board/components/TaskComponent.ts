import { isRecord } from '#core/data/records';
import { Component } from '../entities/Component';
import type { DeliveryTask, PartCounts, TaskId } from '../tasks/Task';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    task: TaskComponent;
  }
}

export interface TaskOptions {
  id?: TaskId;
  type?: string;
  state?: PartCounts;
  isComplete?: boolean;
}

/** The task of a delivery. A new component is complete, so that `EntityTaskSystem` gives it the next task. */
export class TaskComponent extends Component {
  static readonly KEY = 'task';
  static readonly DEFAULT_TYPE = 'common';

  isComplete: boolean;
  #id: TaskId;
  #type: string;
  #state: PartCounts;
  #task: DeliveryTask | null = null;
  readonly #available = new Map<string, number>();

  constructor({ id = 1, type = '', state = {}, isComplete = true }: TaskOptions = {}) {
    super();
    this.#id = id;
    this.#type = type;
    // Saved data may be damaged; a delivery without its parts can be filled again, a board that does not open cannot.
    this.#state = isRecord(state) ? state : {};
    this.isComplete = isComplete;
  }

  get id(): TaskId {
    return this.#id;
  }

  get type(): string {
    return this.#type || TaskComponent.DEFAULT_TYPE;
  }

  get task(): DeliveryTask | null {
    return this.#task;
  }

  /**
   * When it is the task that was saved with the entity, its progress is restored. Any other task starts at the
   * beginning.
   */
  set task(task: DeliveryTask | null) {
    if (task && task.id === this.id && task.type === this.type) {
      task.updateState(this.#state);
    } else {
      this.#state = {};
      this.isComplete = false;
    }
    this.#id = task?.id ?? 0;
    this.#type = task?.type ?? TaskComponent.DEFAULT_TYPE;
    this.#task = task;
  }

  /** Whether all parts have been handed in. */
  get isActive(): boolean {
    return this.enable && this.#task !== null && this.#task.isActive;
  }

  get hasAvailableParts(): boolean {
    return [...this.#available.values()].some((count) => count > 0);
  }

  getAvailablePartCount(type: string): number {
    return this.#available.get(type) ?? 0;
  }

  setAvailablePartCount(type: string, count: number): void {
    this.#available.set(type, count);
  }

  canAddPart(type: string): boolean {
    const task = this.#task;
    return this.enable && task !== null && (task.state[type] ?? 0) < (task.parts[type] ?? 0);
  }

  addPart(type: string): boolean {
    if (!this.#task || !this.canAddPart(type)) return false;
    this.#task.state[type] = (this.#task.state[type] ?? 0) + 1;
    return true;
  }

  override serialize(): TaskOptions {
    if (!this.#task) return {};
    const { id, type, isComplete } = this;
    return { id, type, state: { ...this.#task.state }, isComplete };
  }
}
