import type { Cell } from '../entities/Cell';
import type { Spot } from '../entities/Spot';
import type { Task } from '../tasks/Task';

/** The data of inputs. Each type of input uses some of the fields. */
export interface InputData extends Partial<Spot> {
  /** The cell in which a drag began. */
  startCell?: Cell;
  /** The position of the finger, in the coordinates of the grid. */
  position?: { readonly x: number; readonly y: number };
  /** Whether the finger touched another item first and moved onto this one. */
  move?: boolean;
  /** The key of the world's grid component, from senders that have no `grid`. */
  gridKey?: 'tiles';
  task?: Task;
  /** The entity type of a part that a delivery asks for. */
  part?: string;
  /** The entity type that the player has chosen. */
  selectedItem?: string;
  slotIndex?: number;
  entityId?: string;
  /** Where an item from the inventory is to go. */
  targetCell?: Cell;
}
