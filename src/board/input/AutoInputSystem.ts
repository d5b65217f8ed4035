import type { World } from '../entities/World';
import { PipelineProcessSystem } from '../systems/System';
import { InputSystem } from './InputSystem';
import type { InputProducer } from './RawInputProducer';

/** Adds inputs that follow from a handled request of the player, such as selecting the item that was unlocked. */
export class AutoInputSystem extends PipelineProcessSystem {
  readonly #producers: readonly InputProducer[];

  constructor({ world, producers = [] }: { world: World; producers?: readonly InputProducer[] }) {
    super({ world });
    this.#producers = producers;
  }

  /** Returns whether it added an input, which is processed in the next pass. */
  override process(): boolean {
    const queue = this.world.getEnabledComponent('inputQueue')?.queue;
    if (!queue || !this.world.getState(InputSystem.STATE)?.data.input.isHandled) return false;
    const inputs = this.#producers.flatMap((producer) => producer.produce(this.world) ?? []);
    queue.push(...inputs);
    return inputs.length > 0;
  }
}
