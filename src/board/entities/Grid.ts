import type { Cell } from './Cell';
import { changesOf } from './changes';
import type { ComponentKey, ComponentTypes } from './ComponentTypes';
import { Entity } from './Entity';
import { createMatrix, type Matrix } from './Matrix';
import type { Spot } from './Spot';

export interface GridOptions {
  rows?: number;
  cols?: number;
}

/** An entity, its cell, and its component of the key that was asked for. */
export interface Placed<Key extends ComponentKey> extends Readonly<Spot> {
  readonly component: ComponentTypes[Key];
}

export interface Step {
  readonly x: number;
  readonly y: number;
}

/**
 * The order of a walk over the cells: it follows the first direction to the edge, then starts again one step
 * further in the second direction.
 */
export interface Traversal {
  readonly begin: Step;
  readonly dirs: readonly [primary: Step, secondary: Step];
}

export class Grid extends Entity {
  readonly rows: number;
  readonly cols: number;
  /** Null until the grid loader has created the cells. */
  readonly cells: Matrix<Cell | null>;
  /** Mirrors the columns for calls with `useInverted`. */
  inverted = false;

  readonly #found = new Map<string, { changes: number; list: Placed<ComponentKey>[] }>();

  constructor(type = 'grid', { rows = 0, cols = 0 }: GridOptions = {}) {
    super(type);
    this.rows = rows;
    this.cols = cols;
    this.cells = createMatrix<Cell | null>(rows, cols, null);
  }

  isContain(row: number, col: number): boolean {
    return row >= 0 && row < this.rows && col >= 0 && col < this.cols;
  }

  getCell(row: number, col: number, useInverted = false): Cell | null {
    return this.cells[row]?.[useInverted && this.inverted ? this.cols - 1 - col : col] ?? null;
  }

  /** Puts an entity into all cells that its size covers. One that does not fit into the grid is not placed. */
  setEntity(entity: Entity, row: number, col: number, useInverted = false): void {
    const size = entity.getEnabledComponent('size');
    if (!size) {
      this.getCell(row, col, useInverted)?.setEntity(entity);
      return;
    }
    if (!this.isContain(row + size.rows - 1, col + size.cols - 1)) return;
    const area: Cell[] = [];
    for (let i = 0; i < size.rows; i++)
      for (let j = 0; j < size.cols; j++) {
        const cell = this.getCell(row + i, col + j, useInverted);
        if (!cell) continue;
        cell.setEntity(entity);
        area.push(cell);
      }
    size.head = area[0] ?? null;
    size.area = area;
  }

  clean(): Entity[] {
    const removed = new Set<Entity>();
    this.#forEachCell((cell) => cell.clean().forEach((entity) => removed.add(entity)));
    return [...removed];
  }

  /**
   * Returns the entities that have a component of this key, enabled or not, in the order of `forEachEntities`. The
   * result is kept until such an entity is placed or taken away, or one gets or loses the component.
   */
  placed<Key extends ComponentKey>(key: Key): readonly Placed<Key>[] {
    const changes = changesOf(key);
    let found = this.#found.get(key);
    if (!found || found.changes !== changes) {
      const list: Placed<ComponentKey>[] = [];
      this.forEachEntities((entity, cell) => {
        const component = entity.getComponent(key);
        if (component) list.push({ grid: this, cell, entity, component });
      });
      this.#found.set(key, (found = { changes, list }));
    }
    return found.list as unknown as readonly Placed<Key>[];
  }

  /**
   * Goes through the rows from the top, the columns from the left and the layers from the lowest. An entity that
   * covers several cells is passed once for each.
   */
  forEachEntities(fn: (entity: Entity, cell: Cell) => void): void {
    this.#forEachCell((cell) => {
      for (const entity of cell.entities) fn(entity, cell);
    });
  }

  filterEntities(predicate: (entity: Entity) => boolean): Entity[] {
    const entities: Entity[] = [];
    this.forEachEntities((entity) => {
      if (predicate(entity)) entities.push(entity);
    });
    return entities;
  }

  filterCells(predicate: (cell: Cell) => boolean): Cell[] {
    const cells: Cell[] = [];
    this.#forEachCell((cell) => {
      if (predicate(cell)) cells.push(cell);
    });
    return cells;
  }

  findCell(predicate: (cell: Cell) => boolean): Cell | null {
    for (const row of this.cells) for (const cell of row) if (cell && predicate(cell)) return cell;
    return null;
  }

  forEach(
    { begin, dirs: [primary, secondary] }: Traversal,
    fn: (cell: Cell, row: number, col: number) => void,
  ) {
    for (const line of this.#walk(begin, secondary))
      for (const { x, y } of this.#walk(line, primary)) {
        const cell = this.getCell(y, x);
        if (cell) fn(cell, y, x);
      }
  }

  /** The smallest rectangle that contains all enabled cells. */
  get visibleSize(): { rows: number; cols: number; rowsOffset: number; colsOffset: number } {
    let [top, left, bottom, right] = [this.rows, this.cols, 0, 0];
    this.#forEachCell((cell) => {
      if (!cell.isEnabled) return;
      top = Math.min(top, cell.row);
      left = Math.min(left, cell.col);
      bottom = Math.max(bottom, cell.row);
      right = Math.max(right, cell.col);
    });
    return { rows: bottom - top + 1, cols: right - left + 1, rowsOffset: top, colsOffset: left };
  }

  /** Returns the places from the first one to the edge of the grid. A step of zero leads nowhere. */
  *#walk(start: Step, step: Step): Generator<Step> {
    for (let { x, y } = start; this.isContain(y, x); x += step.x, y += step.y) {
      yield { x, y };
      if (step.x === 0 && step.y === 0) return;
    }
  }

  /** Skips the places that have no cell yet. */
  #forEachCell(fn: (cell: Cell) => void): void {
    for (const row of this.cells) for (const cell of row) if (cell) fn(cell);
  }
}
