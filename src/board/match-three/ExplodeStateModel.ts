import type { Cell } from '../entities/Cell';
import type { Entity } from '../entities/Entity';
import type { Grid } from '../entities/Grid';
import type { Input } from '../input/Input';
import type { ExplodeRecord } from '../systems/RemoveSystem';
import type { CombinedEntity } from './CombinationSystem';

/** The cause of an explosion. */
export interface ExplodeCause {
  readonly isBlast?: boolean;
  readonly isCombination?: boolean;
  readonly combination?: readonly CombinedEntity[];
  readonly combinationType?: string;
  /** The input of the request with which the cascade began. */
  readonly input?: Input;
  readonly blastedBy?: Entity;
  readonly affectedBy?: Entity;
}

/** The effects of an explosion on the cells beside it. */
export interface NeighborEffects {
  /** The explosions that it caused there. */
  readonly affected: readonly ExplodeStateModel[];
  /** The cells with entities that did not explode, once for each entity. */
  readonly combinationNeighbors: readonly { readonly cell: Cell; readonly combinationType?: string }[];
  readonly blastNeighbors: readonly { readonly cell: Cell }[];
}

/** The explosion of an entity in one cell. */
export interface ExplodeStateModel
  extends Readonly<ExplodeRecord>, Omit<ExplodeCause, 'isCombination'>, NeighborEffects {
  readonly remove: boolean;
  readonly isBlast: boolean;
  /** The explosions caused by blasts of this entity. */
  readonly blasted: readonly ExplodeStateModel[];
  /** All entities of the cell at the moment of the explosion. */
  readonly entities: readonly Entity[];
  readonly grid: Grid;
  /** The number of the pass in the run. */
  readonly loopIndex: number;
  /** False when the goal for which the entity counts is already reached. */
  readonly isGoalTarget: boolean;
}
