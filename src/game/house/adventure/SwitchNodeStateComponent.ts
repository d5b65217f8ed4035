import { NodeStateComponent } from '#game/kit/states/stateComponents';

/**
 * Shows the nodes that belong to the current state.
 * @waiting for a scene for the adventure world, a second map that runs by itself
 */
export class SwitchNodeStateComponent extends NodeStateComponent {
  changeState(index: number): Promise<void> {
    return this.setState(index);
  }
}
