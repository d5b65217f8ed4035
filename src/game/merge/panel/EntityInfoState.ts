import type { Selection } from '#board/components/SelectionStateComponent';
import type { Cell } from '#board/entities/Cell';
import type { Entity } from '#board/entities/Entity';
import type { Input, InputType } from '#board/input/Input';

/** The data that the panel shows: the latest input and its item. */
export interface EntityInfoStateData {
  /** Empty when the panel is cleared. */
  readonly input: InputType;
  /** The selected item, or the one that the input carries. */
  readonly entity?: Entity | undefined;
  readonly cell?: Cell | undefined;
  /** The item that is in the cell now. */
  readonly cellEntity?: Entity | undefined;
  /** The item of the last sale, as long as that can be undone. */
  readonly sold?: Entity | undefined;
}

export function readInput({ type, data }: Input, selection?: Selection | null): EntityInfoStateData {
  const cell = selection?.cell ?? data.cell;
  const entity = selection?.entity ?? data.entity;
  return { input: type, entity, cell, cellEntity: cell?.getEntity() ?? undefined };
}

/** A state that fills a part of the panel if it applies to the data. */
export interface IEntityInfoState<View> {
  /** Returns whether the state applies. If so, it has filled the view. */
  readonly update: (view: View, data: EntityInfoStateData) => boolean;
}

/** The selected item in its cell. */
export interface ItemSpot {
  readonly cell: Cell;
  readonly entity: Entity;
}
