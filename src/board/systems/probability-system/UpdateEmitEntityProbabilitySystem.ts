import type { StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';
import type { RewardProbabilityFactory } from './RewardProbabilityFactory';
import { getUpdatedEmit, setEmitProbabilities } from './setEmitProbabilities';

export interface UpdateEmitEntityProbabilitySystemOptions {
  world: World;
  probabilityFactory: RewardProbabilityFactory;
  /** States after which types may have been replaced. */
  triggerStates: readonly StateName[];
}

/** Replaces types in the contents of entities that are already on the board. */
export class UpdateEmitEntityProbabilitySystem extends PipelineProcessSystem {
  readonly #factory: RewardProbabilityFactory;
  readonly #triggerStates: readonly StateName[];

  constructor({ world, probabilityFactory, triggerStates }: UpdateEmitEntityProbabilitySystemOptions) {
    super({ world });
    this.#factory = probabilityFactory;
    this.#triggerStates = triggerStates;
  }

  override process(): boolean {
    if (!this.world.hasState(this.#triggerStates)) return false;
    for (const { entity } of this.world.placed('updateEntityProbabilityOnTaskComplete')) {
      const emit = getUpdatedEmit(entity, 'updateEntityProbabilityOnTaskComplete');
      if (emit) setEmitProbabilities(emit, this.#factory.create([emit.entities]));
    }
    return false;
  }
}
