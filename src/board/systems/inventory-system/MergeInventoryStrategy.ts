import type { MergeSystem } from '../merge-system/MergeSystem';
import type { FilledCell, InventoryStrategy } from './InventorySystem';

/** Merges an item from the inventory with the one in its cell. */
export class MergeInventoryStrategy implements InventoryStrategy {
  constructor(private readonly mergeSystem: MergeSystem) {}

  updateFilledCell({ grid, cell, entity, targetEntity }: FilledCell): boolean {
    if (!this.mergeSystem.canMerge(entity, targetEntity)) return false;
    this.mergeSystem.mergeNext({ grid, cellA: cell, entityA: entity, cellB: cell, entityB: targetEntity });
    return true;
  }
}
