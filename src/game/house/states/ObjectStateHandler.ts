import { Component } from '#engine/nodes/Component';
import type { StateComponent } from './StateComponent';
import type { StateHandler } from './StateHandler';

/** Changes the states of an object. A state without a component shows nothing. */
export class ObjectStateHandler extends Component implements StateHandler {
  priority = 0;
  readonly #states = new Map<number, StateComponent>();
  #current = 1;

  setHandleState(component: StateComponent, state = 1): void {
    this.#states.set(state, component);
  }

  getStateComponent(state = 1): StateComponent | null {
    return this.#states.get(state) ?? null;
  }

  /** Passes through all states in between. If the state is the current one, it is entered again. */
  async setState(state: number, animate: boolean): Promise<void> {
    const current = this.#current;
    if (state !== current) {
      await this.#states.get(current)?.exitState(animate);
      for (const between of this.#between(current, state)) {
        const component = this.#states.get(between);
        await component?.enterState(animate);
        await component?.exitState(animate);
      }
    }
    await this.#states.get(state)?.enterState(animate);
    this.#current = state;
  }

  /** Returns no states if the way begins beyond the last one. */
  #between(from: number, to: number): number[] {
    const last = Math.max(0, ...this.#states.keys());
    const step = Math.sign(to - from);
    const states: number[] = [];
    for (let state = from + step; state !== to && state >= 1 && state <= last; state += step)
      states.push(state);
    return states;
  }
}
