import type { EventSource } from '#core/events/EventSource';
import { State, type StateOptions } from './State';

export interface EventStateOptions<Key extends string> extends StateOptions<Key> {
  readonly updateEvent: EventSource;
  readonly nextState: Key;
}

/** Changes to the next state when an event happens. */
export class EventState<const Key extends string = never> extends State<NoInfer<Key>> {
  readonly #options: EventStateOptions<Key>;

  constructor(options: EventStateOptions<Key>) {
    super(options);
    this.#options = options;
  }

  override async onEnter(): Promise<void> {
    this.#options.updateEvent.on(this.#onEvent, this);
  }

  override async onExit(): Promise<void> {
    this.#options.updateEvent.off(this.#onEvent, this);
  }

  #onEvent(): void {
    this.context.changeState(this.#options.nextState);
  }
}
