import { Component } from '../entities/Component';
import type { Input } from '../input/Input';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    inputQueue: InputQueueComponent;
  }
}

/** Inputs that the board has made itself. Each is processed in a pass of its own. */
export class InputQueueComponent extends Component {
  static readonly KEY = 'inputQueue';

  readonly queue: Input[] = [];
}
