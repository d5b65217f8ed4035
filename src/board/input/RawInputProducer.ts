import type { Spot } from '../entities/Spot';
import type { StateName } from '../entities/State';
import type { World } from '../entities/World';
import { Input } from './Input';

export interface InputProducer {
  /** Returns the input that follows from the states of this pass, if any. */
  produce(world: World): Input | null;
}

/** Acts as if the player had touched the item of a state. If several states are present, the first one counts. */
export class RawInputProducer implements InputProducer {
  readonly #states: readonly StateName<Partial<Spot>>[];

  constructor({ states }: { states: readonly StateName<Partial<Spot>>[] }) {
    this.#states = states;
  }

  produce(world: World): Input | null {
    const name = this.#states.find((state) => world.hasState([state]));
    const [spot] = name ? world.records(name) : [];
    return spot?.grid && spot.cell && spot.entity ? new Input({ type: Input.TYPE_RAW, data: spot }) : null;
  }
}
