import type { StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';
import { makeSaleFinal } from './makeSaleFinal';

/** Makes the last sale final when the board has changed since. */
export class ResetSaleOrderSystem extends PipelineProcessSystem {
  readonly #states: readonly StateName[];

  constructor({ world, states }: { world: World; states: readonly StateName[] }) {
    super({ world });
    this.#states = states;
  }

  override process(): boolean {
    if (this.world.hasState(this.#states)) makeSaleFinal(this.world);
    return false;
  }
}
