import type { Touch } from '#engine/input/Touch';
import { Component } from '#engine/nodes/Component';

/** "active" takes what is dropped onto it. */
export type SlotState = 'inactive' | 'active';

/** A place beside the board onto which items can be dropped. It may have further states. */
export class SlotViewComponent<Further extends string = never> extends Component {
  /** Its node emits this with the new state and the one before it. */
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

  /** Whether a finger is over it. */
  isHover(touch: Touch): boolean {
    const { width, height } = this.node;
    const { x, y } = touch.at(this.node);
    return Math.abs(x) <= width / 2 && Math.abs(y) <= height / 2;
  }

  /** Makes it active for as long as a finger is over it. */
  updateState(touch: Touch): void {
    this.setState(this.isHover(touch) && this.isAvailable() ? 'active' : 'inactive');
  }

  protected isAvailable(): boolean {
    return true;
  }
}
