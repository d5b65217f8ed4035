import { EmitComponent } from '../../components/EmitComponents';
import type { ComponentClass } from '../../entities/Entity';
import type { ProbabilityTable } from '../../entities/EntityProbability';
import type { World } from '../../entities/World';
import type { DeliveryTask } from '../../tasks/Task';
import { EmitSystem } from '../emit-system/EmitSystem';
import { PipelineProcessSystem } from '../System';
import { setEmitProbabilities } from './setEmitProbabilities';

export interface OnEmitUpdateEntityProbabilityByTaskSystemOptions {
  world: World;
  /** By default, the contents are the reward of the task. */
  probabilityFactory?: { create(task: DeliveryTask): ProbabilityTable };
  updateEmitComponent?: ComponentClass<EmitComponent>;
}

const promised = {
  create: ({ reward }: DeliveryTask) =>
    reward.reduce<ProbabilityTable>((all, table) => ({ ...all, ...table }), {}),
};

/** Puts the reward of a delivery into the entity that replaces it. */
export class OnEmitUpdateEntityProbabilityByTaskSystem extends PipelineProcessSystem {
  readonly #options: Required<Omit<OnEmitUpdateEntityProbabilityByTaskSystemOptions, 'world'>>;

  constructor({
    world,
    probabilityFactory = promised,
    updateEmitComponent = EmitComponent,
  }: OnEmitUpdateEntityProbabilityByTaskSystemOptions) {
    super({ world });
    this.#options = { probabilityFactory, updateEmitComponent };
  }

  override process(): boolean {
    const { probabilityFactory, updateEmitComponent } = this.#options;
    for (const { emitterEntity, newEntity } of this.world.pushed(EmitSystem.STATE_EMIT)) {
      const delivery = emitterEntity.getEnabledComponent('task');
      const emit = newEntity.getEnabledComponentByClass(updateEmitComponent);
      if (delivery?.isComplete && delivery.task && emit)
        setEmitProbabilities(emit, probabilityFactory.create(delivery.task));
    }
    return false;
  }
}
