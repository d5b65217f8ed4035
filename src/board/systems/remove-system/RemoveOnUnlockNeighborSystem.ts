import type { Spot } from '../../entities/Spot';
import { pushedState, type StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { NeighborRetriever } from '../../retrievers/NeighborRetriever';
import { entitiesWith } from './entitiesWith';
import { RemovalSystem } from './RemovalSystem';

export interface RemoveOnUnlockNeighborSystemOptions {
  world: World;
  /** States that hold unlocked entities. */
  states: readonly StateName<Spot>[];
}

/** Removes entities next to one that was unlocked. */
export class RemoveOnUnlockNeighborSystem extends RemovalSystem {
  static readonly STATE = pushedState<Spot>(Symbol('RemoveOnUnlockNeighborSystem.STATE'));

  readonly #states: readonly StateName<Spot>[];

  constructor({ world, states }: RemoveOnUnlockNeighborSystemOptions) {
    super({ world });
    this.#states = states;
  }

  override process(): boolean {
    const unlocked = this.#states.flatMap((state) => this.world.records(state));
    const boxes = unlocked.flatMap(({ grid, cell }) => {
      const neighbors = new NeighborRetriever({ chunk: [cell] }).retrieve(grid).flat();
      return entitiesWith('removeOnUnlockNeighbor', grid, neighbors);
    });
    return this.remove(boxes, RemoveOnUnlockNeighborSystem.STATE);
  }
}
