import { Component } from '../entities/Component';
import type { Input } from '../input/Input';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    holdInput: HoldInputComponent;
  }
}

/** The world has this component while a finger holds an entity. */
export class HoldInputComponent extends Component {
  static readonly KEY = 'holdInput';

  /** The input that began the hold. */
  readonly input: Input;

  constructor(input: Input) {
    super();
    this.input = input;
  }
}
