import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import type { Direction } from '../../retrievers/Retriever';
import { type DragData, DragHandler } from '../drag/DragHandler';
import { MergeSystem } from './MergeSystem';

/** An item that the dragged one could merge with. */
export interface MergeCandidate {
  /** From the finger: 0 on the centre of the cell, 1 out of reach. */
  distance: number;
  cell: Cell;
  entity: Entity;
}

export interface MergeSuggestion {
  /** What a drop would merge with now. */
  current: MergeCandidate | null;
  available: MergeCandidate[];
}

export interface MergeDragHandlerOptions {
  world: World;
  mergeSystem: MergeSystem;
  /** How far from a cell's centre the finger still reaches its item. */
  magneticThreshold?: number;
}

/** Of two neighbours at one distance, the one that comes first here is taken. */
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

/** Finds the partner for a dragged item, under the finger or close to it. */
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
    // Without a screen there is no distance: only the cell itself is in reach.
    const distance =
      centre && position ? Math.hypot(position.x - centre.x, position.y - centre.y) / this.#reach : 1;
    return { distance: Math.min(1, distance), cell, entity };
  }
}
