import { Component } from '#engine/nodes/Component';

/** Gives a node a look for each state, such as a card or a price. */
export class StateComponent<State = unknown> extends Component {
  #state: State | undefined;

  /** Resolves when the new look is complete. */
  async setState(state: State): Promise<void> {
    this.#state = state;
    await this.show(state);
  }

  isState(state: unknown): boolean {
    return state === this.#state;
  }

  protected show(_state: State): void | Promise<void> {}
}
