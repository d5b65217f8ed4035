import { now } from '#core/time/now';
import type { Price } from '../components/ResourceComponents';
import type { ProbabilityTable } from '../entities/EntityProbability';

export type TaskId = number | string;

/** Numbers of entities by type. */
export type PartCounts = Record<string, number>;

export interface RewardEntry {
  type: string;
  name: string;
  amount?: number;
}

/** Further data of a task, which other classes use. */
export interface TaskPayload {
  /** Orders: the entity types that must be on the board for the order to be offered. */
  filter?: readonly string[];
  /** Deliveries: the time until the reward arrives, in milliseconds. */
  timer?: { duration: number };
  /** Deliveries: by lock type, the price for getting the reward at once. */
  unlockResource?: Record<string, Price>;
}

export interface TaskFields<Reward extends object = RewardEntry> {
  id?: TaskId;
  type?: string;
  group?: TaskId;
  parts?: PartCounts;
  reward?: readonly Reward[];
  payload?: TaskPayload;
  createdAt?: number;
}

/** Asks for entities of the board and gives a reward for them. */
export class Task<Reward extends object = RewardEntry> {
  readonly id: TaskId;
  readonly type: string;
  readonly group: TaskId;
  readonly parts: Readonly<PartCounts>;
  readonly reward: readonly Reward[];
  readonly payload: TaskPayload;
  /** For each part, how many the board holds (orders) or were handed in (deliveries). */
  readonly state: PartCounts;
  #createdAt: number;
  #isChanged = true;
  #isCounted = false;
  #updatedAt = 0;
  #gotPartAt = 0;

  constructor({
    id = 0,
    type = '',
    group = '',
    parts = {},
    reward = [],
    payload = {},
    createdAt = now(),
  }: TaskFields<Reward> = {}) {
    this.id = id;
    this.type = type;
    this.group = group;
    this.parts = parts;
    // Copied, because events change the names of rewards, and several tasks are created from one record.
    this.reward = reward.map((entry) => ({ ...entry }));
    this.payload = payload;
    this.#createdAt = createdAt;
    this.state = Object.fromEntries(Object.keys(parts).map((part) => [part, 0]));
  }

  get createdAt(): number {
    return this.#createdAt;
  }

  /**
   * The milliseconds since the order was put on the screen.
   * @waiting for an order that shows how long its customer has been there
   */
  get lifetime(): number {
    return now() - this.#createdAt;
  }

  /** Whether the last call of `updateState` changed a count. The first one always does. */
  get isChanged(): boolean {
    return this.#isChanged;
  }

  get updatedAt(): number {
    return this.#updatedAt;
  }

  /** The time at which the last part was added. */
  get gotPartAt(): number {
    return this.#gotPartAt;
  }

  /** Whether all parts are there. */
  get isActive(): boolean {
    return Object.entries(this.parts).every(([part, count]) => (this.state[part] ?? 0) >= count);
  }

  get countActiveParts(): number {
    return sum(Object.values(this.state));
  }

  get progress(): number {
    return this.isActive ? 1 : Math.min(this.countActiveParts / sum(Object.values(this.parts)), 1);
  }

  updateState(counts: Readonly<PartCounts>): void {
    const before = this.countActiveParts;
    this.#isChanged = !this.#isCounted;
    this.#isCounted = true;
    for (const part of Object.keys(this.parts)) {
      const count = counts[part] ?? 0;
      if (count !== this.state[part]) this.#isChanged = true;
      this.state[part] = count;
    }
    const after = this.countActiveParts;
    if (after === before) return;
    this.#updatedAt = now();
    if (after > before) this.#gotPartAt = this.#updatedAt;
  }

  /** Makes the task count as created now. */
  reset(): void {
    this.#createdAt = now();
  }
}

/** The task of a delivery. The reward is what the entity that replaces the delivery will emit. */
export type DeliveryTask = Task<ProbabilityTable>;

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);
