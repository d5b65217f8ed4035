import type { TaskId } from './Task';

/** Describes the orders that a collection needs. Each field is read by one filter, which does nothing without it. */
export interface TaskQuery {
  /** Entity types that the offered orders already ask for. */
  requiredParts?: ReadonlySet<string>;
  limit?: number;
  /** Orders that were offered before a restart. They are offered again, whatever the board holds. */
  activatedTasks?: readonly TaskId[];
  /** The type of every entity on the board, with repetitions. */
  filter?: readonly string[];
  shuffle?: boolean;
  /** By line of entities, how many more orders can be offered. */
  lineSlots?: Readonly<Record<string, number>>;
  /** Orders that were completed recently. */
  completed?: readonly TaskId[];
}
