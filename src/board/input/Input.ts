/** One action of the player on the board. `Data` is what the kind of input carries. */
export class Input<Data extends object = Record<string, unknown>> {
  static readonly TYPE_RAW = 'raw';
  static readonly TYPE_HOLD_START = 'holdstart';
  static readonly TYPE_HOLD_END = 'holdend';
  static readonly TYPE_DRAG = 'drag';
  static readonly TYPE_DRAG_START = 'dragstart';
  static readonly TYPE_DRAG_ENTER = 'dragenter';
  static readonly TYPE_DRAG_LEAVE = 'dragleave';
  static readonly TYPE_DROP = 'drop';

  readonly type: string | symbol;
  readonly data: Data;

  constructor({ type = '', data = {} as Data }: { type?: string | symbol; data?: Data } = {}) {
    this.type = type;
    this.data = data;
  }

  /** Fields that only the other input has do not count. */
  isEqual(other: Input): boolean {
    const theirs = other.data;
    return (
      this.type === other.type && Object.entries(this.data).every(([key, value]) => theirs[key] === value)
    );
  }
}
