import { now } from '#core/time/now';
import type { Price } from '../components/ResourceComponents';
import type { ProbabilityTable } from '../entities/EntityProbability';

export type TaskId = number | string;

/** Counts by entity type. */
export type PartCounts = Record<string, number>;

export interface RewardEntry {
  type: string;
  name: string;
  amount?: number;
}

/** What others keep with a task. */
export interface TaskPayload {
  /** Orders: the entity types that bring the order up. */
  filter?: readonly string[];
  /** Deliveries: how long the reward is on its way, in milliseconds. */
  timer?: { duration: number };
  /** Deliveries: what it costs to have it at once, by lock type. */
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

/** A wish for entities of the board, and what it pays. */
export class Task<Reward extends object = RewardEntry> {
  readonly id: TaskId;
  readonly type: string;
  readonly group: TaskId;
  readonly parts: Readonly<PartCounts>;
  readonly reward: readonly Reward[];
  readonly payload: TaskPayload;
  /** How many of each part there are. */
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
    // Events rename rewards, and the records that tasks are built from must not notice.
    this.reward = reward.map((entry) => ({ ...entry }));
    this.payload = payload;
    this.#createdAt = createdAt;
    this.state = Object.fromEntries(Object.keys(parts).map((part) => [part, 0]));
  }

  get createdAt(): number {
    return this.#createdAt;
  }

  /** Whether the latest recount changed a count; the first one always counts as a change. */
  get isChanged(): boolean {
    return this.#isChanged;
  }

  get updatedAt(): number {
    return this.#updatedAt;
  }

  /** When the latest part came in. */
  get gotPartAt(): number {
    return this.#gotPartAt;
  }

  /** Everything is there. */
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

  /** As if it had just been made. */
  reset(): void {
    this.#createdAt = now();
  }
}

/** The wish of an entity on the board; its reward says what the entity that takes its place will emit. */
export type DeliveryTask = Task<ProbabilityTable>;

const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0);
