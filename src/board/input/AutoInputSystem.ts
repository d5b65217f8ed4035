import type { World } from '../entities/World';
import { PipelineProcessSystem } from '../systems/System';
import { InputSystem } from './InputSystem';
import type { InputProducer } from './RawInputProducer';

/** After a request of the player, queues the touches that follow from its outcome. */
export class AutoInputSystem extends PipelineProcessSystem {
  readonly #producers: readonly InputProducer[];

  constructor({ world, producers = [] }: { world: World; producers?: readonly InputProducer[] }) {
    super({ world });
    this.#producers = producers;
  }

  /** True when it queued something: that needs a pass of its own. */
  override process(): boolean {
    const queue = this.world.getEnabledComponent('inputQueue')?.queue;
    if (!queue || !this.world.getState(InputSystem.STATE)?.data.input.isHandled) return false;
    const inputs = this.#producers.flatMap((producer) => producer.produce(this.world) ?? []);
    queue.push(...inputs);
    return inputs.length > 0;
  }
}
