import { NodeStateComponent } from '#game/kit/states/stateComponents';

/** Shows the nodes of one of its states. */
export class SwitchNodeStateComponent extends NodeStateComponent {
  changeState(index: number): Promise<void> {
    return this.setState(index);
  }
}
