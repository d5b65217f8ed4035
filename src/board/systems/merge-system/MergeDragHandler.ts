import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import type { Direction } from '../../retrievers/Retriever';
import { type DragData, DragHandler } from '../drag/DragHandler';
import { MergeSystem } from './MergeSystem';

/** An item that the dragged one could merge with. */
export interface MergeCandidate {
  /** The distance of the finger: 0 at the centre of the cell, 1 when it is out of reach. */
  distance: number;
  cell: Cell;
  entity: Entity;
}

export interface MergeSuggestion {
  /** The item that the dragged one would merge with if it were dropped now. */
  current: MergeCandidate | null;
  available: MergeCandidate[];
}

export interface MergeDragHandlerOptions {
  world: World;
  mergeSystem: MergeSystem;
  /** The largest distance from the centre of a cell at which the finger reaches its item. */
  magneticThreshold?: number;
}

/** Of two candidates at the same distance, the first one in this order is taken. */
const AROUND: readonly Direction[] = [
  [0, -1],
  [0, 1],
  [-1, 0],
  [1, 0],
  [1, -1],
  [1, 1],
  [-1, 1],
  [-1, -1],
];

/** Finds the item with which the dragged one can merge, in the cell under the finger or next to it. */
export class MergeDragHandler extends DragHandler {
  static readonly STATE_MERGE_SUGGEST = setState<MergeSuggestion>(
    Symbol('MergeDragHandler.STATE_MERGE_SUGGEST'),
  );

  readonly #world: World;
  readonly #mergeSystem: MergeSystem;
  readonly #reach: number;

  constructor({ world, mergeSystem, magneticThreshold = 100 }: MergeDragHandlerOptions) {
    super();
    this.#world = world;
    this.#mergeSystem = mergeSystem;
    this.#reach = magneticThreshold;
  }

  override onDrag(data: DragData): void {
    this.#world.setState(MergeDragHandler.STATE_MERGE_SUGGEST, this.#suggest(data));
  }

  override onDrop(data: DragData): boolean {
    const { current } = this.#suggest(data);
    if (!current) return false;
    this.#world.setState(MergeSystem.STATE_DO_MERGE, {
      grid: data.grid,
      cellA: data.startCell,
      entityA: data.entity,
      cellB: current.cell,
      entityB: current.entity,
    });
    return true;
  }

  override onDragEnd(): void {
    this.#world.setState(MergeDragHandler.STATE_MERGE_SUGGEST, { current: null, available: [] });
  }

  #suggest(data: DragData): MergeSuggestion {
    const { grid, cell } = data;
    if (!cell) return { current: null, available: [] };
    const available: MergeCandidate[] = [];
    for (const [rows, cols] of AROUND) {
      const candidate = this.#candidate(data, grid.getCell(cell.row + rows, cell.col + cols));
      if (candidate && candidate.distance < 1) available.push(candidate);
    }
    available.sort((a, b) => a.distance - b.distance);
    const current = this.#candidate(data, cell) ?? available.shift() ?? null;
    return { current, available };
  }

  #candidate({ entity: dragged, position }: DragData, cell: Cell | null): MergeCandidate | null {
    const entity = cell?.getEntity(dragged.layer);
    if (!cell || !entity || !this.#mergeSystem.canMerge(dragged, entity)) return null;
    const centre = cell.getComponent('render')?.node?.position;
    // Without a screen there are no positions. Only the cell itself is in reach then.
    const distance =
      centre && position ? Math.hypot(position.x - centre.x, position.y - centre.y) / this.#reach : 1;
    return { distance: Math.min(1, distance), cell, entity };
  }
}
