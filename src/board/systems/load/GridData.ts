import type { EntityOptions } from '../../entities/EntityFactory';
import type { ProbabilityTable } from '../../entities/EntityProbability';

/** Types that are dropped together. */
export type DropGroup = readonly string[];

export interface CellData {
  row: number;
  col: number;
  /** 0 takes the cell out of play. */
  state?: number;
  entity?: EntityOptions & { type: string };
  /** Types that may stand here, one of which is chosen; `entity` is not read then. */
  randomEntities?: Readonly<Record<string, { probability?: number }>>;
}

/** What a grid is built from: a saved board has the first three fields, an authored level may have all. */
export interface GridData {
  rows: number;
  cols: number;
  cells?: readonly CellData[];
  /** Mirrors the columns at which entities are placed. */
  inverted?: boolean;
  /** Groups that serve random cells first; what is left goes to the pools of the grid and of its cells. */
  drop?: {
    entities?: readonly DropGroup[];
    cells?: readonly { row: number; col: number; entities: readonly DropGroup[] }[];
  };
  defaultComponents?: readonly unknown[];
  probabilities?: ProbabilityTable;
  ignoredProbabilitiesOnInitialRandom?: readonly string[];
  limits?: readonly unknown[];
  /** Whether empty cells are filled by chance. */
  fill?: boolean;
}
