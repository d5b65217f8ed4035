import { Component } from '#engine/nodes/Component';

/** Something that can look different: a card, a price, the mark of a task. Whoever sets the state need not know how. */
export class StateComponent<State = unknown> extends Component {
  #state: State | undefined;

  /** Resolves when the new state is seen. */
  async setState(state: State): Promise<void> {
    this.#state = state;
    await this.show(state);
  }

  isState(state: unknown): boolean {
    return state === this.#state;
  }

  protected show(_state: State): void | Promise<void> {}
}
