import type { IGetter } from '#core/getters/IGetter';
import type { ICondition } from '../../conditions/ICondition';
import type { State } from './State';
import { type StateKey, StateMetaModule, type StateMetaModuleOptions } from './StateMetaModule';

export interface EventMetaModuleOptions<States> extends StateMetaModuleOptions<States> {
  /** In these, the event is not there for the player. */
  readonly unavailableStates?: readonly StateKey<States>[];
  readonly availabilityCondition?: ICondition;
}

/** An event of limited time. Its machine runs on, whether or not the player may take part. */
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

export class AvailableEventMetaModuleCondition implements ICondition {
  constructor(private readonly moduleGetter: IGetter<{ isAvailable(): boolean } | null>) {}

  check(): boolean {
    return this.moduleGetter.get()?.isAvailable() ?? false;
  }
}
