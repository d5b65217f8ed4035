import type { EntityOptions } from '../../entities/EntityFactory';
import type { ProbabilityTable } from '../../entities/EntityProbability';

/** Entity types that come onto the board together. */
export type DropGroup = readonly string[];

export interface CellData {
  row: number;
  col: number;
  /** 0 disables the cell. */
  state?: number;
  entity?: EntityOptions & { type: string };
  /** Entity types of which one is drawn for the cell. `entity` is not read then. */
  randomEntities?: Readonly<Record<string, { probability?: number }>>;
}

/** The data of a grid. Saved boards have only the first three fields. */
export interface GridData {
  rows: number;
  cols: number;
  cells?: readonly CellData[];
  /** Mirrors the columns of the entities. */
  inverted?: boolean;
  /**
   * Groups for the cells with `randomEntities`. Those that are left go to the pools of the grid and of its cells.
   */
  drop?: {
    entities?: readonly DropGroup[];
    cells?: readonly { row: number; col: number; entities: readonly DropGroup[] }[];
  };
  defaultComponents?: readonly unknown[];
  probabilities?: ProbabilityTable;
  ignoredProbabilitiesOnInitialRandom?: readonly string[];
  limits?: readonly unknown[];
  /** Whether empty cells are filled with random entities. */
  fill?: boolean;
}
