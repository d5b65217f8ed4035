import type { Cell } from '../entities/Cell';
import type { Entity } from '../entities/Entity';
import type { Grid } from '../entities/Grid';
import { setState } from '../entities/State';
import type { World } from '../entities/World';
import { PipelineProcessSystem } from '../systems/System';
import { ChunkClassifier, type Pattern, type Result } from './ChunkClassifier';
import type { RetrieverFactory } from './RetrieverFactory';

export interface CombinedEntity {
  readonly cell: Cell;
  readonly entity: Entity;
}

export interface Combination {
  /** The type of the pattern. */
  readonly type: string;
  readonly chunk: readonly CombinedEntity[];
  readonly comboIndex: number;
}

export interface Combinations {
  /** The number of combinations that this run has found so far, including this one. */
  readonly comboIndex: number;
  readonly combinations: readonly Combination[];
}

export interface CombinationSystemOptions {
  world: World;
  retrieverFactory: RetrieverFactory;
  patterns: readonly Pattern[];
}

/**
 * Finds groups of like entities that form a pattern. A system that removes them must follow in the pipeline: a
 * combination that stays on the board is found again in every pass.
 */
export class CombinationSystem extends PipelineProcessSystem {
  static readonly STATE = setState<Combinations>('combination');

  readonly #retrieverFactory: RetrieverFactory;
  readonly #classifier: ChunkClassifier;
  #comboIndex = 0;

  constructor({ world, retrieverFactory, patterns }: CombinationSystemOptions) {
    super({ world });
    this.#retrieverFactory = retrieverFactory;
    this.#classifier = new ChunkClassifier({ patterns });
  }

  /** Returns the combinations that contain one of the cells. Without cells, returns all. */
  compute(grid: Grid, cells: readonly Cell[] = []): Result[] {
    return this.#retrieverFactory
      .createRetriever('combination', { cells })
      .retrieve(grid)
      .map((chunk) => this.#classifier.classify(chunk))
      .filter(({ isCorrect }) => isCorrect);
  }

  computeAll(): Result[] {
    const grid = this.world.getEnabledComponent('tiles')?.grid;
    return grid ? this.compute(grid) : [];
  }

  get hasCombinations(): boolean {
    return this.computeAll().length > 0;
  }

  override preProcess(): void {
    this.#comboIndex = 0;
  }

  override process(): boolean {
    const results = this.computeAll();
    if (results.length === 0) return false;
    this.#comboIndex += results.length;
    const comboIndex = this.#comboIndex;
    const combinations = results.map(({ type, chunk }, index) => ({
      type,
      chunk: chunk.flatMap((cell) => combine(cell, index)),
      comboIndex,
    }));
    this.world.setState(CombinationSystem.STATE, { comboIndex, combinations });
    return true;
  }
}

function combine(cell: Cell, index: number): CombinedEntity[] {
  const entity = cell.getEntity();
  if (!entity) return [];
  const combination = entity.getEnabledComponent('combination');
  if (combination) combination.combinationIndex = index;
  return [{ cell, entity }];
}
