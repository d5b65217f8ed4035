import { Component } from '#engine/nodes/Component';

/**
 * One state of an object on the map. It shows a change when the object enters the state, and another one when it
 * leaves. Without `animate`, the result is visible at once. The promises resolve when the next change can begin, which
 * may be before the end of the movement.
 */
export abstract class StateComponent extends Component {
  /** Prepares the change, before the state is entered for the first time. */
  async initState(_animate?: boolean): Promise<void> {}
  /** Removes what the change has left behind. */
  async resetState(_animate?: boolean): Promise<void> {}
  abstract enterState(animate?: boolean): Promise<void>;
  abstract exitState(animate?: boolean): Promise<void>;
}
