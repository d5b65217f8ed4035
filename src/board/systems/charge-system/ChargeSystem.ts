import type { Spot } from '../../entities/Spot';
import { pushedState } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

export interface ChargeHandler {
  handle(world: World): void;
}

/** Updates the charges of generators after the emits of a pass. */
export class ChargeSystem extends PipelineProcessSystem {
  /** The generators that have used the last part of their charge. */
  static readonly STATE_CHARGE_SPENT = pushedState<Spot>(Symbol('ChargeSystem.STATE_CHARGE_SPENT'));

  readonly #handlers: readonly ChargeHandler[];

  constructor({ world, handlers = [] }: { world: World; handlers?: readonly ChargeHandler[] }) {
    super({ world });
    this.#handlers = handlers;
  }

  override process(): boolean {
    for (const handler of this.#handlers) handler.handle(this.world);
    return false;
  }
}
