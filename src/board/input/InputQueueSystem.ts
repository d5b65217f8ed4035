import type { World } from '../entities/World';
import { PipelineProcessSystem } from '../systems/System';
import type { InputSystem } from './InputSystem';

/** The first system of a pipeline. Processes one input of the "inputQueue" component in each pass. */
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
