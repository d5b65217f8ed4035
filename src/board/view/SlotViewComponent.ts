import type { Touch } from '#engine/input/Touch';
import { Component } from '#engine/nodes/Component';

/** An active slot accepts the item that is dropped on it. */
export type SlotState = 'inactive' | 'active';

/** A place beside the board onto which items can be dropped. It may have further states. */
export class SlotViewComponent<Further extends string = never> extends Component {
  /** Emitted by the node, with the new state and the previous one. */
  static readonly EVENT_CHANGE_STATE = 'changeState';

  #state: SlotState | Further = 'inactive';

  getState(): SlotState | Further {
    return this.#state;
  }

  setState(state: SlotState | Further): void {
    const previous = this.#state;
    if (state === previous) return;
    this.#state = state;
    this.node.emit(SlotViewComponent.EVENT_CHANGE_STATE, state, previous);
  }

  /** Whether the finger is over the slot. */
  isHover(touch: Touch): boolean {
    const { width, height } = this.node;
    const { x, y } = touch.at(this.node);
    return Math.abs(x) <= width / 2 && Math.abs(y) <= height / 2;
  }

  /** Activates the slot while the finger is over it. To be called whenever the finger moves. */
  updateState(touch: Touch): void {
    this.setState(this.isHover(touch) && this.isAvailable() ? 'active' : 'inactive');
  }

  protected isAvailable(): boolean {
    return true;
  }
}
