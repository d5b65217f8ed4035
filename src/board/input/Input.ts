import { deepMerge } from '#core/data/deepMerge';
import type { PlainRecord } from '#core/data/records';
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

  /** Ignores fields that only the other input has. */
  isEqual({ type, data }: Input): boolean {
    const others: PlainRecord = { ...data };
    return type === this.type && Object.entries(this.data).every(([key, value]) => value === others[key]);
  }

  /** Copies the plain records of the data; grids, cells and entities stay the same. */
  toJSON(): { type: InputType; data: PlainRecord } {
    return { type: this.type, data: deepMerge(this.data) };
  }
}
