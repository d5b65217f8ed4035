import type { IGetter } from '#core/getters/IGetter';
import { Action } from '../../actions/Action';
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

export interface ValueStateGetterOptions {
  readonly moduleStateGetter: IGetter<State | null>;
  /** Used while the state has no value. */
  readonly defaultValueGetter?: IGetter<unknown>;
}

export class ValueStateGetter implements IGetter<unknown> {
  readonly #options: ValueStateGetterOptions;

  constructor(options: ValueStateGetterOptions) {
    this.#options = options;
  }

  get(): unknown {
    const { moduleStateGetter, defaultValueGetter } = this.#options;
    const state = moduleStateGetter.get();
    if (!state) return null;
    if (!(state instanceof ValueState)) throw new Error('State not instance of ValueState');
    return state.getValue() ?? defaultValueGetter?.get() ?? null;
  }
}

export interface ValueStateSetterActionOptions {
  readonly moduleStateGetter: IGetter<State | null>;
  readonly valueGetter: IGetter<unknown>;
}

export class ValueStateSetterAction extends Action {
  readonly #options: ValueStateSetterActionOptions;

  constructor(options: ValueStateSetterActionOptions) {
    super();
    this.#options = options;
  }

  override async run(): Promise<void> {
    const { moduleStateGetter, valueGetter } = this.#options;
    const state = moduleStateGetter.get();
    if (state instanceof ValueState) state.setValue(valueGetter.get());
  }
}
