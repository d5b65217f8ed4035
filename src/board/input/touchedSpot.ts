import type { Spot } from '../entities/Spot';
import type { World } from '../entities/World';
import type { Input } from './Input';

/**
 * Returns the item that an input refers to. Buttons beside the board send no data: they refer to the selected item.
 */
export function touchedSpot({ data }: Input, prev: Input | null, world: World): Spot | null {
  let { grid, cell } = data;
  if (!grid || !cell) {
    grid = prev?.data.grid;
    // A drop can merge with an item in a cell beside the finger. That cell is selected then.
    cell = world.getComponent('selectionState')?.currentState?.cell ?? prev?.data.cell;
  }
  const entity = cell?.getEntity();
  return grid && cell && entity ? { grid, cell, entity } : null;
}
