import type { InputData } from './InputData';

export type InputType = string | symbol;

/** One action of the player on the board. */
export class Input {
  static readonly TYPE_RAW = 'raw';
  static readonly TYPE_HOLD_START = 'holdstart';
  static readonly TYPE_HOLD_END = 'holdend';
  static readonly TYPE_DRAG = 'drag';
  static readonly TYPE_DRAG_START = 'dragstart';
  static readonly TYPE_DRAG_ENTER = 'dragenter';
  static readonly TYPE_DRAG_LEAVE = 'dragleave';
  static readonly TYPE_DROP = 'drop';

  readonly type: InputType;
  readonly data: InputData;

  constructor({ type = '', data = {} }: { type?: InputType; data?: InputData } = {}) {
    this.type = type;
    this.data = data;
  }
}
