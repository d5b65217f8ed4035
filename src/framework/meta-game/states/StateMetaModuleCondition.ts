import type { IGetter } from '#core/getters/IGetter';
import type { ICondition } from '../../conditions/ICondition';

export interface StateMetaModuleConditionOptions<Key extends string> {
  readonly moduleGetter: IGetter<{ getCurrentStateKey(): Key | null } | null>;
  /** The condition holds in these states. */
  readonly include?: readonly NoInfer<Key>[];
  /** Without `include`, the condition holds in all states but these. */
  readonly exclude?: readonly NoInfer<Key>[];
}

/** Checks the current state of a state machine. */
export class StateMetaModuleCondition<Key extends string> implements ICondition {
  readonly #options: StateMetaModuleConditionOptions<Key>;

  constructor(options: StateMetaModuleConditionOptions<Key>) {
    this.#options = options;
  }

  check(): boolean {
    const { moduleGetter, include, exclude } = this.#options;
    const module = moduleGetter.get();
    if (!module) return false;
    const isIn = (keys: readonly (Key | null)[]) => keys.includes(module.getCurrentStateKey());
    return include ? isIn(include) : exclude !== undefined && !isIn(exclude);
  }
}
