import { Component } from '#engine/nodes/Component';

/** Shows that the game is busy. */
export class SpinnerComponent extends Component {
  async show(): Promise<void> {}

  async hide(): Promise<void> {}
}
