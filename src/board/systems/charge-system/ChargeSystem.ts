import type { Spot } from '../../entities/Spot';
import { pushedState } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

export interface ChargeHandler {
  handle(world: World): void;
}

/** Settles with the generators what the emits of the pass cost them. */
export class ChargeSystem extends PipelineProcessSystem {
  /** Generators that have used their last part. */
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
