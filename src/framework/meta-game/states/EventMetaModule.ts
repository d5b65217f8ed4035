import type { ICondition } from '../../conditions/ICondition';
import type { State } from './State';
import { type StateKey, StateMetaModule, type StateMetaModuleOptions } from './StateMetaModule';

export interface EventMetaModuleOptions<States> extends StateMetaModuleOptions<States> {
  /** States in which the event is not available to the player. */
  readonly unavailableStates?: readonly StateKey<States>[];
  readonly availabilityCondition?: ICondition;
}

/**
 * A state machine for an event of limited time. It also runs while the event is not available to the player.
 */
export class EventMetaModule<States = Record<string, State>> extends StateMetaModule<States> {
  readonly #unavailableStates: readonly string[];
  readonly #availability: ICondition | null;

  constructor({ unavailableStates = [], availabilityCondition, ...options }: EventMetaModuleOptions<States>) {
    super(options);
    this.#unavailableStates = unavailableStates;
    this.#availability = availabilityCondition ?? null;
  }

  isAvailable(): boolean {
    const state = this.getCurrentStateKey();
    return (this.#availability?.check() ?? true) && !!state && !this.#unavailableStates.includes(state);
  }
}
