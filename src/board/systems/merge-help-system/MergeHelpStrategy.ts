import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';

/** Two items to merge: the first can be dragged onto the second. */
export interface MergePair {
  cell1: Cell;
  entity1: Entity;
  cell2: Cell;
  entity2: Entity;
}

/** What to point at: a pair, some items, or nothing on the board, when the key alone says it all. */
export type Hint = Partial<MergePair & { entities: readonly Entity[] }>;

/** Looks for one kind of thing that the player could do now. */
export interface MergeHelpStrategy {
  getHelp(): Hint | null;
}
