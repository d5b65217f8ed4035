import type { Selection } from '#board/components/SelectionStateComponent';
import type { Cell } from '#board/entities/Cell';
import type { Entity } from '#board/entities/Entity';
import type { Input, InputType } from '#board/input/Input';

/** What the panel shows: the latest input and the item in question. */
export interface EntityInfoStateData {
  /** Empty when the panel is cleared. */
  readonly input: InputType;
  /** The selected item, or the one that the input carries. */
  readonly entity?: Entity | undefined;
  readonly cell?: Cell | undefined;
  /** What lies in the cell now. */
  readonly cellEntity?: Entity | undefined;
  /** The item of the last sale, as long as that can be undone. */
  readonly sold?: Entity | undefined;
}

export function readInput({ type, data }: Input, selection?: Selection | null): EntityInfoStateData {
  const cell = selection?.cell ?? data.cell;
  const entity = selection?.entity ?? data.entity;
  return { input: type, entity, cell, cellEntity: cell?.getEntity() ?? undefined };
}

/** One state of a part of the panel. */
export interface IEntityInfoState<View> {
  /** Fills the view and returns true, or leaves it as it is. */
  readonly update: (view: View, data: EntityInfoStateData) => boolean;
}

/** The selected item in its cell. */
export interface ItemSpot {
  readonly cell: Cell;
  readonly entity: Entity;
}
