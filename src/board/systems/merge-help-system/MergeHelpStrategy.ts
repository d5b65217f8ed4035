import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';

/** Two items that can be merged by dragging the first onto the second. */
export interface MergePair {
  cell1: Cell;
  entity1: Entity;
  cell2: Cell;
  entity2: Entity;
}

/** The items that the hint points at: a pair, a list, or none if the key of the hint says enough. */
export type Hint = Partial<MergePair & { entities: readonly Entity[] }>;

/** Looks for one kind of move that is possible. */
export interface MergeHelpStrategy {
  getHelp(): Hint | null;
}
