import type { Spot } from '../entities/Spot';
import type { World } from '../entities/World';
import type { Input } from './Input';

/**
 * Returns the item that an input refers to. Buttons beside the board send no data: they refer to the selected item.
 */
export function touchedSpot({ data }: Input, prev: Input | null, world: World): Spot | null {
  // A drop can merge with an item in a cell beside the finger. That cell is selected then.
  const cell = data.cell ?? world.getComponent('selectionState')?.currentState?.cell ?? prev?.data.cell;
  const grid = cell && world.grids.find((grid) => grid.getCell(cell.row, cell.col) === cell);
  const entity = cell?.getEntity();
  return grid && entity ? { grid, cell, entity } : null;
}
