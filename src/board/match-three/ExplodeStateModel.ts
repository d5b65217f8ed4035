import type { Cell } from '../entities/Cell';
import type { Entity } from '../entities/Entity';
import type { Grid } from '../entities/Grid';
import type { Input } from '../input/Input';
import type { ExplodeRecord } from '../systems/RemoveSystem';
import type { CombinedEntity } from './CombinationSystem';

/** What sets an explosion off. */
export interface ExplodeCause {
  readonly isBlast?: boolean;
  readonly isCombination?: boolean;
  readonly combination?: readonly CombinedEntity[];
  readonly combinationType?: string;
  /** Of the request that began it all. */
  readonly input?: Input;
  readonly blastedBy?: Entity;
  readonly affectedBy?: Entity;
}

/** What an explosion did to the cells beside it. */
export interface NeighborEffects {
  /** Explosions that it set off there. */
  readonly affected: readonly ExplodeStateModel[];
  /** Where it met something that did not explode: once for each entity. */
  readonly combinationNeighbors: readonly { readonly cell: Cell; readonly combinationType?: string }[];
  readonly blastNeighbors: readonly { readonly cell: Cell }[];
}

/** One explosion of an entity in a cell. */
export interface ExplodeStateModel
  extends Readonly<ExplodeRecord>, Omit<ExplodeCause, 'isCombination'>, NeighborEffects {
  readonly remove: boolean;
  readonly isBlast: boolean;
  /** Explosions that this entity's blasts set off. */
  readonly blasted: readonly ExplodeStateModel[];
  /** All that the cell held at that moment. */
  readonly entities: readonly Entity[];
  readonly grid: Grid;
  /** The pass of the run. */
  readonly loopIndex: number;
  /** False once the goal that the entity counts for is reached. */
  readonly isGoalTarget: boolean;
}
