import type { World } from '../entities/World';
import { PipelineProcessSystem } from '../systems/System';
import type { InputSystem } from './InputSystem';

/** Stands first in a pipeline: every pass may begin with one input that waits its turn. */
export class InputQueueSystem extends PipelineProcessSystem {
  readonly #inputSystem: InputSystem;

  constructor({ world, inputSystem }: { world: World; inputSystem: InputSystem }) {
    super({ world });
    this.#inputSystem = inputSystem;
  }

  override process(): boolean {
    const input = this.world.getEnabledComponent('inputQueue')?.queue.shift();
    if (input) this.#inputSystem.process(input);
    return false;
  }
}
