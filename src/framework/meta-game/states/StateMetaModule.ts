import { isRecord, type PlainRecord } from '#core/data/records';
import type { EventEmitter, EventsOf } from '#core/events/EventEmitter';
import { Queue } from '#core/Queue';
import { inBackground } from '../../inBackground';
import { MetaModule, type MetaModuleOptions } from '../MetaModule';
import { State } from './State';

export type StateKey<States> = keyof States & string;

/** A table of states in which all keys that the states name exist. */
export type StateTable<States> = { readonly [Key in keyof States]: State<StateKey<States>> };

export interface StateMetaModuleOptions<States> extends MetaModuleOptions {
  readonly states: States & StateTable<States>;
  /** The state of a new player. */
  readonly defaultState: StateKey<States>;
  /** The key is the state that is entered, the value a list of states that are then reset. */
  readonly resetStates?: { readonly [Key in keyof States]?: readonly StateKey<States>[] };
}

interface SavedStates {
  readonly currentState?: string;
  /** Saved data by state. */
  readonly states?: PlainRecord;
}

type Kind<T> = abstract new (...args: never) => T;

/** A state machine that is saved. The states themselves decide when to change to the next one. */
export class StateMetaModule<States = Record<string, State>> extends MetaModule {
  declare readonly events: EventEmitter<
    EventsOf<typeof StateMetaModule> | `${typeof StateMetaModule.EVENT_CHANGE_STATE}:${StateKey<States>}`
  >;
  /** Announced after each change, and again as "EVENT_CHANGE_STATE:KEY" with the key of the new state. */
  static readonly EVENT_CHANGE_STATE = 'StateMetaModule.EVENT_CHANGE_STATE';

  readonly #states: ReadonlyMap<string, State>;
  readonly #defaultState: StateKey<States>;
  readonly #resetStates: Readonly<Record<string, readonly string[] | undefined>>;
  #data: PlainRecord = {};
  /** `null` until the machine has been loaded. */
  #current: StateKey<States> | null = null;
  /** A new symbol for each entry of a state, until the state is left. */
  readonly #entries = new Map<string, symbol>();
  readonly #changes = new Queue();

  constructor({ states, defaultState, resetStates = {}, ...options }: StateMetaModuleOptions<States>) {
    super(options);
    this.#states = new Map(Object.entries<State>(states));
    this.#defaultState = defaultState;
    this.#resetStates = resetStates;
  }

  override async init({ currentState, states }: SavedStates = {}): Promise<void> {
    this.#current = null;
    this.#data = isRecord(states) ? { ...states } : {};
    for (const [key, state] of this.#states)
      state.setContext({
        setData: (data) => this.setStateData(key, data),
        changeState: (next) => this.#request(key, next as StateKey<States>),
      });
    for (const [key, state] of this.#states) await state.init(this.#data[key] ?? undefined);
    // The game may no longer have the saved state.
    this.#current = this.#has(currentState) ? currentState : this.#defaultState;
  }

  /**
   * Enters the current state again, so that its countdowns and conditions continue, and waits for all changes
   * that are due by now. Errors are logged, so that the game can start anyway.
   */
  override async afterInit(): Promise<void> {
    if (this.#current === null) return;
    inBackground(this.changeState(this.#current));
    await this.#changes.whenEmpty();
  }

  /** Ends the countdowns and listeners of the current state, but does not change it. */
  override async release(): Promise<void> {
    if (this.#current !== null) await this.#enqueue(() => this.#leave(this.#current!));
    await super.release();
  }

  override serialize(): SavedStates {
    return { currentState: this.#current ?? undefined, states: { ...this.#data } };
  }

  getState<Key extends StateKey<States>>(key: Key): States[Key];
  /** `null` for a state of another kind. */
  getState<T extends State>(key: string, kind: Kind<T>): T | null;
  getState(key: string, kind?: Kind<State>): unknown {
    return this.#find(key, kind);
  }

  /** Returns `null` unless the second state is a sub-state of the first. */
  getSubState(key: string, subKey: string): State | null;
  getSubState<T extends State>(key: string, subKey: string, kind: Kind<T>): T | null;
  getSubState(key: string, subKey: string, kind?: Kind<State>): State | null {
    return this.#find(key)?.getSubStates().includes(subKey) ? this.#find(subKey, kind) : null;
  }

  getCurrentStateKey(): StateKey<States> | null {
    return this.#current;
  }

  getCurrentState(): State | null;
  getCurrentState<T extends State>(kind: Kind<T>): T | null;
  getCurrentState(kind?: Kind<State>): State | null {
    return this.#current === null ? null : this.#find(this.#current, kind);
  }

  /** `null` deletes the data. */
  setStateData(key: string, data: unknown): void {
    if (data === null) delete this.#data[key];
    else this.#data[key] = data;
    this.emitChange();
  }

  /** Resolves when the change is over. Changes run one after another. */
  changeState(key: StateKey<States>): Promise<void> {
    return this.#enqueue(() => this.#change(key));
  }

  /** Ignores the request if the requesting state has been left by an earlier change. */
  #request(from: string, key: StateKey<States>): void {
    const entry = this.#entries.get(from);
    const isOver = () => entry !== undefined && this.#entries.get(from) !== entry;
    inBackground(this.#enqueue(async () => (isOver() ? undefined : this.#change(key))));
  }

  async #enqueue(change: () => Promise<void>): Promise<void> {
    if (this.#current === null) return console.error('Change State before init StateMetaModule');
    return this.#changes.run(change);
  }

  async #change(key: StateKey<States>): Promise<void> {
    if (this.#current !== null) await this.#leave(this.#current);
    this.#current = key;
    if (this.#states.has(key)) {
      await this.#reset(this.#resetStates[key] ?? []);
      await this.#enter(key);
      this.emitChange();
    } else console.error(`Not found State ${key}`);
    this.events.announce(StateMetaModule.EVENT_CHANGE_STATE);
    this.events.announce(`${StateMetaModule.EVENT_CHANGE_STATE}:${key}`);
  }

  async #enter(key: string): Promise<void> {
    for (const [name, state] of this.#together(key)) {
      this.#entries.set(name, Symbol(name));
      await state.onEnter();
    }
  }

  async #leave(key: string): Promise<void> {
    for (const [name, state] of this.#together(key)) {
      await state.onExit();
      this.#entries.delete(name);
    }
  }

  async #reset(keys: readonly string[]): Promise<void> {
    for (const key of keys) {
      const state = this.#find(key);
      if (state)
        await state.onReset().catch((error: unknown) => console.error(`State ${key} not reset`, error));
      else console.error(`State ${key} not found`);
    }
  }

  /** A state and its sub-states. */
  *#together(key: string): Iterable<[key: string, state: State]> {
    const state = this.#find(key);
    if (!state) return;
    yield [key, state];
    for (const subKey of state.getSubStates()) {
      const subState = this.#find(subKey);
      if (subState) yield [subKey, subState];
      else console.error(`Not found SubState ${subKey}`);
    }
  }

  #find(key: string, kind: Kind<State> = State): State | null {
    const state = this.#states.get(key);
    return state instanceof kind ? state : null;
  }

  #has(key: string | undefined): key is StateKey<States> {
    return key !== undefined && this.#states.has(key);
  }
}
