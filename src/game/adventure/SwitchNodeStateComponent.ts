import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/** Shows one of several nodes. */
export class SwitchNodeStateComponent extends Component {
  states: readonly Node[] = [];

  setState(index: number): void {
    this.states.forEach((node, i) => (node.active = i === index));
  }

  async changeState(index: number): Promise<void> {
    this.setState(index);
  }
}
