import { Component } from '../entities/Component';
import type { State } from '../entities/State';

type Name = string | symbol;

/** The world states of the current pass. */
export class StateComponent extends Component {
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
    if (!state) this.#states.set(name, (state = { type: name, data: [] }));
    const list = state.data as unknown[];
    if (Array.isArray(data)) list.push(...(data as unknown[]));
    else list.push(data);
  }

  getState(name: Name): State | null {
    return this.#states.get(name) ?? null;
  }
}
