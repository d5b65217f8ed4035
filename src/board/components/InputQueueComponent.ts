import { Component } from '../entities/Component';
import type { Input } from '../input/Input';

/** Inputs that follow from others and wait for a pass of their own. */
export class InputQueueComponent extends Component {
  static readonly KEY = 'inputQueue';

  readonly queue: Input[] = [];
}
