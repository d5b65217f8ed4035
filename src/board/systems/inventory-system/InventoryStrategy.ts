import type { Entity } from '../../entities/Entity';
import type { Spot } from '../../entities/Spot';
import type { World } from '../../entities/World';
import { MergeSystem } from '../merge-system/MergeSystem';

export interface InventoryStrategy {
  /** True when the entity is seen to: it then needs no cell. */
  updateFilledCell(data: Spot & { targetEntity: Entity }): boolean;
}

/** Merges an item with the equal one it is put on. Its merge system must stand after the inventory system. */
export class MergeInventoryStrategy implements InventoryStrategy {
  readonly #world: World;
  readonly #mergeSystem: MergeSystem;

  constructor({ world, mergeSystem }: { world: World; mergeSystem: MergeSystem }) {
    this.#world = world;
    this.#mergeSystem = mergeSystem;
  }

  updateFilledCell({ grid, cell, targetEntity, entity }: Spot & { targetEntity: Entity }): boolean {
    if (!this.#mergeSystem.canMerge(targetEntity, entity)) return false;
    this.#world.setState(MergeSystem.STATE_DO_MERGE, {
      grid,
      cellA: cell,
      entityA: entity,
      cellB: cell,
      entityB: targetEntity,
    });
    return true;
  }
}
