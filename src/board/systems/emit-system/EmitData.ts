import type { Cell } from '../../entities/Cell';
import type { ComponentTypes } from '../../entities/ComponentTypes';
import type { Entity } from '../../entities/Entity';
import type { Grid } from '../../entities/Grid';
import type { Spot } from '../../entities/Spot';

/** The key of the emit component that is triggered. */
export type EmitTrigger = Extract<
  keyof ComponentTypes,
  'emitOnTap' | 'emitAuto' | 'emitOnMerge' | 'emitWithProbabilityOnMerge' | 'emitOnRemove'
>;

/** A request for an entity to emit. */
export interface EmitData extends Spot {
  trigger: EmitTrigger;
}

export interface Emitter {
  grid: Grid;
  trigger: EmitTrigger;
  emitterCell: Cell;
  emitterEntity: Entity;
}

/** An entity that was emitted. */
export interface EmitRecord extends Emitter {
  newEntity: Entity;
  targetCell: Cell;
  /** The entity that was in the target cell before. */
  prevEntity: Entity | null;
}

/**
 * The reason why an entity did not emit. Refusals by validators have `data`; those for lack of an empty cell or of
 * candidates have the emitter.
 */
export interface EmitRefusal extends Partial<Emitter> {
  code: symbol;
  data?: object;
}
