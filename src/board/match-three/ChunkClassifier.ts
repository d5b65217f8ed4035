import type { Cell } from '../entities/Cell';
import { createMatrix, type Matrix } from '../entities/Matrix';
import { CombinationRetriever } from './CombinationRetriever';

/** A shape of cells, and the name of combinations that have it. */
export interface Pattern {
  readonly type: string;
  /** By rows: 1 for a cell that belongs to the shape, 0 for any other cell of the grid. */
  readonly data: readonly (readonly number[])[];
}

export interface PatternMatch {
  readonly type: string;
  readonly chunk: readonly Cell[];
}

/** The patterns that were found in a group of connected cells. */
export class Result {
  readonly patterns: readonly PatternMatch[];

  constructor(patterns: readonly PatternMatch[] = []) {
    this.patterns = patterns;
  }

  get isCorrect(): boolean {
    return this.patterns.length > 0;
  }

  /** The type of the last pattern, which is the most important one. */
  get type(): string {
    return this.patterns.at(-1)?.type ?? '';
  }

  get chunk(): Cell[] {
    return [...new Set(this.patterns.flatMap(({ chunk }) => chunk))];
  }
}

export class ChunkClassifier {
  readonly #patterns: readonly Pattern[];

  /** Patterns in the order of their importance, the most important one last. */
  constructor({ patterns }: { patterns: readonly Pattern[] }) {
    this.#patterns = patterns;
  }

  classify(cells: readonly Cell[]): Result {
    if (cells.length < CombinationRetriever.MIN_SIZE) return new Result();
    const box = boxAround(cells);
    const matches: PatternMatch[] = [];
    for (const { type, data } of this.#patterns)
      for (const [top, line] of box.entries())
        for (const left of line.keys()) {
          const chunk = findShape(data, box, top, left);
          if (chunk) matches.push({ type, chunk });
        }
    return new Result(matches);
  }
}

function boxAround(cells: readonly Cell[]): Matrix<Cell | null> {
  const [rows, cols] = [cells.map(({ row }) => row), cells.map(({ col }) => col)];
  const [top, left] = [Math.min(...rows), Math.min(...cols)];
  const box = createMatrix<Cell | null>(Math.max(...rows) - top + 1, Math.max(...cols) - left + 1, null);
  for (const cell of cells) box[cell.row - top]![cell.col - left] = cell;
  return box;
}

/** Returns the cells that form the shape at this position, or null if they do not. */
function findShape(
  shape: Pattern['data'],
  box: Matrix<Cell | null>,
  top: number,
  left: number,
): Cell[] | null {
  const chunk: Cell[] = [];
  for (const [row, line] of shape.entries())
    for (const [col, isNeeded] of line.entries()) {
      const cell = box[top + row]?.[left + col];
      if (cell === undefined) return null;
      if (!isNeeded) continue;
      if (!cell) return null;
      chunk.push(cell);
    }
  return chunk;
}
