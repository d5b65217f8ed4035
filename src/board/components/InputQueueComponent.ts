import { Component } from '../entities/Component';
import type { Input } from '../input/Input';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    inputQueue: InputQueueComponent;
  }
}

/** Inputs that follow from others and wait for a pass of their own. */
export class InputQueueComponent extends Component {
  static readonly KEY = 'inputQueue';

  readonly queue: Input[] = [];
}
