/*
 * Keeps one state per name in a map. `setState` replaces what is stored, while `pushState` gathers
 * payloads in a list of its own; `getRecords` hides that difference from readers, and `reset`
 * empties the map.
 */
import { Component } from '../entities/Component';
import type { State } from '../entities/State';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    state: StateComponent;
  }
}

type Name = string | symbol;

class PushedState implements State<unknown[]> {
  readonly data: unknown[] = [];

  constructor(readonly type: Name) {}
}

/** The world states of the current pass. */
export class StateComponent extends Component {
  static readonly KEY = 'state';

  readonly #states = new Map<Name, State>();

  get states(): Iterable<State> {
    return this.#states.values();
  }

  reset(): void {
    this.#states.clear();
  }

  setState(state: State): void {
    this.#states.set(state.type, state);
  }

  pushState(name: Name, data: unknown): void {
    let state = this.#states.get(name);
    // A state that was set under this name is replaced and its payload dropped, since only a
    // `PushedState` owns a list that may grow.
    if (!(state instanceof PushedState)) this.#states.set(name, (state = new PushedState(name)));
    const list = state.data as unknown[];
    // Arrays are flattened by one level: pushing 1 and then [2, 3] gives [1, 2, 3].
    if (Array.isArray(data)) list.push(...(data as unknown[]));
    else list.push(data);
  }

  getState(name: Name, initial?: unknown): State | null {
    // A falsy initial value such as 0 creates nothing, so a missing state then gives null.
    if (initial && !this.#states.has(name)) this.setState({ type: name, data: initial });
    return this.#states.get(name) ?? null;
  }

  removeState(name: Name): void {
    this.#states.delete(name);
  }

  /** Returns the payload as a list: all that was pushed, or the one payload that was set. */
  getRecords(name: Name): readonly unknown[] {
    const state = this.#states.get(name);
    if (!state) return [];
    return state instanceof PushedState ? state.data : [state.data];
  }
}
