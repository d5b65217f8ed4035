import type { Cell } from '../entities/Cell';
import type { Spot } from '../entities/Spot';
import type { Task } from '../tasks/Task';

/** What inputs carry: each kind of input has some of these. */
export interface InputData extends Partial<Spot> {
  /** Where a drag began. */
  startCell?: Cell;
  /** Of the finger, in the coordinates in which the cells are drawn. */
  position?: { readonly x: number; readonly y: number };
  /** Whether the finger slid onto the entity. */
  move?: boolean;
  /** The world's component with the grid, from senders that hold no grid. */
  gridKey?: 'tiles';
  task?: Task;
  /** A type that a delivery asks for. */
  part?: string;
  /** The type that the player chose. */
  selectedItem?: string;
  slotIndex?: number;
  entityId?: string;
}
