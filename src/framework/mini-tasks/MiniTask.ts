export interface MiniTaskOptions {
  /** The value at which the task is completed. */
  readonly total?: number;
  readonly value?: number;
  /** Events that the task counts; all events if not given. */
  readonly events?: readonly string[];
  /** Passes the amount beyond the total on to the next task. */
  readonly autoFinishing?: boolean;
  /** Ignores negative amounts. */
  readonly positiveOnly?: boolean;
}

/** Counts something up to a total. */
export class MiniTask {
  readonly total: number;
  prevValue: number;
  readonly #options: MiniTaskOptions;
  #value: number;
  #isFinished = false;

  constructor(options: MiniTaskOptions = {}) {
    this.#options = options;
    this.total = options.total ?? 0;
    this.#value = options.value ?? 0;
    this.prevValue = this.#value;
  }

  get value(): number {
    return this.#value;
  }

  set value(value: number) {
    this.prevValue = this.#value;
    this.#value = value;
  }

  get requiredValue(): number {
    return this.total - this.#value;
  }

  isValidEvent(event: string): boolean {
    const { events = [] } = this.#options;
    return events.length === 0 || events.includes(event);
  }

  isCompleted(): boolean {
    return this.#value >= this.total;
  }

  finish(): void {
    this.#isFinished = true;
  }

  isFinished(): boolean {
    return this.#isFinished;
  }

  reset(): void {
    this.#value = 0;
    this.prevValue = 0;
    this.#isFinished = false;
  }

  increaseValue(amount: number): void {
    const { positiveOnly = true, autoFinishing = false } = this.#options;
    const part = positiveOnly ? Math.max(amount, 0) : amount;
    this.value = Math.min(this.#value + part, this.total);
    if (autoFinishing && this.isCompleted()) this.finish();
  }
}
