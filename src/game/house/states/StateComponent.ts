import { Component } from '#engine/nodes/Component';

/**
 * One state of an object on the map: what happens when the object gets into it, and when it leaves it. Without
 * `animate` the end result is there at once. The promises decide when the change counts as done, which may be before
 * the last movement ends.
 */
export abstract class StateComponent extends Component {
  /** Prepares the change, before the state is entered for the first time. */
  async initState(_animate?: boolean): Promise<void> {}
  /** Takes back what the change has left behind. */
  async resetState(_animate?: boolean): Promise<void> {}
  abstract enterState(animate?: boolean): Promise<void>;
  abstract exitState(animate?: boolean): Promise<void>;
}
