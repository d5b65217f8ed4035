import { Component } from '../entities/Component';
import type { Input } from '../input/Input';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    holdInput: HoldInputComponent;
  }
}

/** On the world while a finger rests on an entity. */
export class HoldInputComponent extends Component {
  static readonly KEY = 'holdInput';

  /** The one that began the hold. */
  readonly input: Input;

  constructor(input: Input) {
    super();
    this.input = input;
  }
}
