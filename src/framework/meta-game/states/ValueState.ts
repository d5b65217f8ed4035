import { State, type StateOptions } from './State';

interface SavedValue {
  readonly value: unknown;
}

/** Keeps a value until it is reset. */
export class ValueState<const Key extends string = never> extends State<NoInfer<Key>, SavedValue> {
  #value: unknown = null;

  /** Only needed so that the compiler infers the keys from the options. */
  constructor(options?: StateOptions<Key>) {
    super(options);
  }

  override async init(saved?: SavedValue): Promise<void> {
    this.#value = saved?.value ?? null;
  }

  getValue(): unknown {
    return this.#value;
  }

  setValue(value: unknown): void {
    this.#value = value;
    this.context.setData({ value });
  }

  override async onReset(): Promise<void> {
    await super.onReset();
    this.#value = null;
  }
}
