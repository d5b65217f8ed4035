import type { EventSource } from '#core/events/EventSource';
import type { ICondition } from '../../conditions/ICondition';
import { State, type StateOptions } from './State';

export interface ConditionStateOptions<Key extends string> extends StateOptions<Key> {
  readonly condition: ICondition;
  readonly nextState: Key;
  /** Checks the condition again. Without this event, it is checked only when the state is entered. */
  readonly updateEvent?: EventSource;
}

/** Changes to the next state as soon as a condition holds. */
export class ConditionState<const Key extends string = never> extends State<NoInfer<Key>> {
  readonly #options: ConditionStateOptions<Key>;

  constructor(options: ConditionStateOptions<Key>) {
    super(options);
    this.#options = options;
  }

  override async onEnter(): Promise<void> {
    if (!this.#update()) this.#options.updateEvent?.on(this.#update, this);
  }

  override async onExit(): Promise<void> {
    this.#options.updateEvent?.off(this.#update, this);
  }

  #update(): boolean {
    const { condition, nextState } = this.#options;
    const holds = condition.check();
    if (holds) this.context.changeState(nextState);
    return holds;
  }
}
