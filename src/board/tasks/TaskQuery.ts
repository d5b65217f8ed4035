import type { TaskId } from './Task';

/** What a collection wants of its registry. Each filter reads its own field; one that is not given is off. */
export interface TaskQuery {
  /** Entity types that orders on offer ask for already. */
  requiredParts?: ReadonlySet<string>;
  limit?: number;
  /** Orders that were on offer, and come back whatever the board holds. */
  activatedTasks?: readonly TaskId[];
  /** The types of the board's entities, as often as they are there. */
  filter?: readonly string[];
  shuffle?: boolean;
  /** How many orders each line of entities has room for. */
  lineSlots?: Readonly<Record<string, number>>;
  /** Orders done a short while ago. */
  completed?: readonly TaskId[];
}
