import type { World } from '../../entities/World';
import { type DragData, DragHandler } from '../drag/DragHandler';
import { SaleSystem } from './SaleSystem';

/** Sells items that are dropped on an entity with the "saleOnDrop" component. */
export class SaleDragHandler extends DragHandler {
  readonly #world: World;

  constructor({ world }: { world: World }) {
    super();
    this.#world = world;
  }

  override onDrop({ grid, startCell, cell, entity }: DragData): boolean {
    if (cell === startCell || !cell?.getEntity()?.getComponent('saleOnDrop')) return false;
    if (!entity.hasEnabledComponent('sale')) return false;
    this.#world.setState(SaleSystem.STATE_DO_SALE, { grid, cell: startCell, entity });
    return true;
  }
}
