import { EventObject } from '#core/events/EventObject';

/** The part of a state machine that its states use. */
export interface Context<Key extends string = string, Data = unknown> {
  /** Saved with the machine and handed to `init` at the next start; `null` forgets it. */
  setData(data: Data | null): void;
  /** Requests a change. It is ignored if the requesting state has been left before the change begins. */
  changeState(key: Key): void;
}

export interface StateOptions<Key extends string> {
  /** Entered after this state, and left after it. */
  readonly subStates?: readonly Key[];
}

/**
 * One state of a machine. `Key` lists its next states and its sub-states, which the machine's table must contain. The
 * hooks must not wait for another change of the machine, because that change waits for them.
 */
export abstract class State<Key extends string = string, Data = unknown> extends EventObject {
  readonly #subStates: readonly Key[];
  #context: Context<Key, Data> | null = null;

  constructor({ subStates = [] }: StateOptions<Key> = {}) {
    super();
    this.#subStates = subStates;
  }

  protected get context(): Context<Key, Data> {
    if (!this.#context) throw new Error(`State of no machine: ${this.constructor.name}`);
    return this.#context;
  }

  getSubStates(): readonly Key[] {
    return this.#subStates;
  }

  setContext(context: Context<Key, Data>): void {
    this.#context = context;
  }

  async init(_saved?: Data): Promise<void> {}

  async onEnter(): Promise<void> {}

  async onExit(): Promise<void> {}

  /** Resets the data of the state. */
  async onReset(): Promise<void> {
    this.context.setData(null);
  }
}
