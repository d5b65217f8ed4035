import type { Spot } from '../entities/Spot';
import type { Input } from './Input';

/** What an input is about: a button beside the board names nothing and means the item touched before. */
export function touchedSpot({ data }: Input, prev: Input | null): Spot | null {
  const { grid, cell } = data.grid && data.cell ? data : (prev?.data ?? {});
  const entity = cell?.getEntity();
  return grid && cell && entity ? { grid, cell, entity } : null;
}
