import type { Spot } from '../entities/Spot';
import type { World } from '../entities/World';
import type { Input } from './Input';

/** What an input is about: a button beside the board names nothing and means the item touched before. */
export function touchedSpot({ data }: Input, prev: Input | null, world: World): Spot | null {
  let { grid, cell } = data;
  if (!grid || !cell) {
    grid = prev?.data.grid;
    // A drop can merge with an item beside the finger: then that cell is the selected one.
    cell = world.getComponent('selectionState')?.currentState?.cell ?? prev?.data.cell;
  }
  const entity = cell?.getEntity();
  return grid && cell && entity ? { grid, cell, entity } : null;
}
