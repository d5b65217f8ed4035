import { State, type StateOptions } from './State';

export interface EmptyStateOptions<Key extends string> extends StateOptions<Key> {
  readonly nextState?: Key;
  /** Whether it changes to the next state at once. */
  readonly autoChangeState?: boolean;
}

/** Does nothing until other code changes the state. */
export class EmptyState<const Key extends string = never> extends State<NoInfer<Key>> {
  readonly #options: EmptyStateOptions<Key>;

  constructor(options: EmptyStateOptions<Key> = {}) {
    super(options);
    this.#options = options;
  }

  override async onEnter(): Promise<void> {
    if (this.#options.autoChangeState) this.changeState();
  }

  changeState(): void {
    const { nextState } = this.#options;
    if (nextState !== undefined) this.context.changeState(nextState);
  }
}
