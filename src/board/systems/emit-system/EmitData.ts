import type { Cell } from '../../entities/Cell';
import type { ComponentTypes } from '../../entities/ComponentTypes';
import type { Entity } from '../../entities/Entity';
import type { Grid } from '../../entities/Grid';
import type { Spot } from '../../entities/Spot';

/** The key of the emit component that something has set off. */
export type EmitTrigger = Extract<
  keyof ComponentTypes,
  'emitOnTap' | 'emitAuto' | 'emitOnMerge' | 'emitWithProbabilityOnMerge' | 'emitOnRemove'
>;

/** Asks an entity to emit. */
export interface EmitData extends Spot {
  trigger: EmitTrigger;
}

export interface Emitter {
  grid: Grid;
  trigger: EmitTrigger;
  emitterCell: Cell;
  emitterEntity: Entity;
}

/** One new entity on the board. */
export interface EmitRecord extends Emitter {
  newEntity: Entity;
  targetCell: Cell;
  /** What stood in the target cell before. */
  prevEntity: Entity | null;
}

/** Why an entity did not emit. A validator gives `data`; a lack of room or of candidates names the emitter. */
export interface EmitRefusal extends Partial<Emitter> {
  code: symbol;
  data?: object;
}
