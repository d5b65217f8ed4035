import type { Spot } from '../../entities/Spot';
import { pushedState, setState } from '../../entities/State';
import type { World } from '../../entities/World';
import type { ResourceAdapter } from '../ResourceAdapter';
import { RemovalSystem } from './RemovalSystem';

/** Removes entities when the player has enough of a resource, such as the clouds that cover a part of the board. */
export class RemoveOnResourceAmountSystem extends RemovalSystem {
  static readonly STATE_DO_REMOVE = setState(Symbol('RemoveOnResourceAmountSystem.STATE_DO_REMOVE'));
  static readonly STATE_REMOVE = pushedState<Spot>(Symbol('RemoveOnResourceAmountSystem.STATE_REMOVE'));

  readonly #resourceAdapter: ResourceAdapter;

  constructor({ world, resourceAdapter }: { world: World; resourceAdapter: ResourceAdapter }) {
    super({ world });
    this.#resourceAdapter = resourceAdapter;
  }

  override process(): boolean {
    if (!this.world.hasState([RemoveOnResourceAmountSystem.STATE_DO_REMOVE])) return false;
    const affordable = this.world
      .placed('removeOnResourceAmount')
      .filter(
        ({ component: { enable, type, amount } }) => enable && amount <= this.#resourceAdapter.get(type),
      );
    this.remove(affordable, RemoveOnResourceAmountSystem.STATE_REMOVE);
    return false;
  }
}
