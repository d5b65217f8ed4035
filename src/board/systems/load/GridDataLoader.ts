import { deepMerge } from '#core/data/deepMerge';
import type { Random } from '#core/random/Random';
import { GridComponent } from '../../components/GridComponent';
import { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import type { ProbabilityTable } from '../../entities/EntityProbability';
import type { Grid } from '../../entities/Grid';
import { createMatrix } from '../../entities/Matrix';
import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import type { EntitySystem } from '../EntitySystem';
import type { CellData, DropGroup, GridData } from './GridData';
import type { DataLoader } from './LoadSystem';

export interface GridDataLoaderOptions {
  world: World;
  entitySystem: EntitySystem;
  /** Needed for cells with `randomEntities`. */
  random?: Random;
  /** The grid is built again when one of these rejects it. */
  gridCheckers?: readonly { check(grid: Grid): boolean }[];
  postHandlers?: readonly { process(grid: Grid): void }[];
  probabilityFilter?: { filter(probabilities: ProbabilityTable): ProbabilityTable };
  /** The largest number of grids that this loader builds until one passes the checks. */
  attempts?: number;
  removeShuffleOnStart?: boolean;
  debug?: boolean;
}

/** Builds the grid of a world with its cells and entities. */
export class GridDataLoader implements DataLoader {
  static readonly START_ATTEMPTS = 50;

  readonly #options: GridDataLoaderOptions;
  readonly #attempts: number;
  #remaining: number;

  constructor(options: GridDataLoaderOptions) {
    this.#options = options;
    this.#attempts = options.attempts || GridDataLoader.START_ATTEMPTS;
    this.#remaining = this.#attempts;
  }

  /** Returns the name of the state that holds the grid loaded for a key. */
  static stateOf(key: string) {
    return setState<Grid>(`load.${key}`);
  }

  load(key: string, data?: GridData): void {
    const { world, gridCheckers = [], postHandlers = [], debug } = this.#options;
    const component = world.getEnabledComponent(key);
    if (!(component instanceof GridComponent) || !data) return;

    let grid: Grid;
    do grid = this.#build(data);
    while (!gridCheckers.every((checker) => checker.check(grid)) && --this.#remaining > 0);
    if (debug) console.log('Attempts to generate random level:', this.#attempts - this.#remaining);

    for (const handler of postHandlers) handler.process(grid);
    // Replace the grid only when the new one is complete. After an error, half a board could be saved otherwise.
    component.grid = grid;
    world.setState(GridDataLoader.stateOf(key), grid);
  }

  #build(data: GridData): Grid {
    const { rows, cols, inverted = false, drop, defaultComponents } = data;
    const grid = this.#options.entitySystem.createEntity('grid', { rows, cols }, true);
    grid.inverted = inverted;
    const componentSet = grid.getEnabledComponent('entityComponentSet');
    if (componentSet && defaultComponents) componentSet.set = defaultComponents;

    const records = (data.cells ?? []).filter(({ row, col }) => grid.isContain(row, col));
    const drops = [...(drop?.entities ?? [])];
    this.#createCells(grid, records);
    this.#placeEntities(grid, records, drops);
    this.#setLevelData(grid, data);
    if (drop) {
      for (const { row, col, entities } of drop.cells ?? [])
        this.#fillPool(grid.getCell(row, col, true), entities);
      this.#fillPool(grid, drops);
    }
    if (data.fill) this.#fillByChance(grid);
    return grid;
  }

  #createCells(grid: Grid, records: readonly CellData[]): void {
    const { rows, cols } = grid;
    const states = createMatrix(rows, cols, Cell.STATE_ENABLED);
    for (const { row, col, state } of records)
      states[row]![col] = state === Cell.STATE_DISABLED ? Cell.STATE_DISABLED : Cell.STATE_ENABLED;
    for (let row = 0; row < rows; row++)
      for (let col = 0; col < cols; col++) {
        const cell = this.#options.entitySystem.createEntity('cell', { row, col }, true);
        cell.state = states[row]![col]!;
        grid.cells[row]![col] = cell;
      }
  }

  #placeEntities(grid: Grid, records: readonly CellData[], drops: DropGroup[]): void {
    for (const record of records) {
      const { row, col, randomEntities } = record;
      if (!grid.getCell(row, col, true)?.isEnabled) continue;
      const entity = randomEntities ? this.#createRandom(randomEntities, drops) : this.#restore(record);
      if (!entity) continue;
      grid.setEntity(entity, row, col, true);
      const shuffle = this.#options.removeShuffleOnStart && entity.getEnabledComponent('shuffle');
      if (shuffle) shuffle.enable = false;
    }
  }

  /** Creates an entity of the first drop group that has one of the candidates, or else a random one. */
  #createRandom(candidates: NonNullable<CellData['randomEntities']>, drops: DropGroup[]): Entity | null {
    const { entitySystem, random } = this.#options;
    const isCandidate = (type: string) => Object.hasOwn(candidates, type);
    const serving = drops.findIndex((group) => group.some(isCandidate));
    if (serving >= 0) return entitySystem.createEntity(drops.splice(serving, 1)[0]!.find(isCandidate)!);

    const types = Object.entries(candidates);
    if (!random) throw new Error(`No random source to choose from: ${Object.keys(candidates).join(', ')}`);
    const type = random.getProbability(
      Object.fromEntries(types.map(([type, { probability = 1 }]) => [type, probability])),
    );
    return type ? entitySystem.createEntity(type) : null;
  }

  /** Skips a record that cannot be read: the player must not lose the whole board by it. */
  #restore({ row, col, entity }: CellData): Entity | null {
    if (!entity) return null;
    try {
      return this.#options.entitySystem.createEntity(entity.type, entity, true);
    } catch (error) {
      console.warn(`Skipped the entity of cell ${row}:${col}:`, error);
      return null;
    }
  }

  #setLevelData(grid: Grid, data: GridData): void {
    const chances = grid.getEnabledComponent('entityProbability');
    if (chances && data.probabilities)
      chances.probabilities = deepMerge(data.probabilities) as ProbabilityTable;
    if (chances && data.ignoredProbabilitiesOnInitialRandom)
      chances.ignoredProbabilitiesOnInitialRandom = [...data.ignoredProbabilitiesOnInitialRandom];
    const limit = grid.getEnabledComponent('entityCountLimit');
    if (limit && data.limits) limit.limits = data.limits;
  }

  #fillPool(target: Entity | null, groups: readonly DropGroup[]): void {
    const pool = target?.getComponent('entityPool');
    if (!pool) return;
    for (const group of groups)
      pool.pushEntityGroup(group.map((type) => this.#options.entitySystem.createEntity(type, {}, true)));
  }

  #fillByChance(grid: Grid): void {
    const { entitySystem, probabilityFilter } = this.#options;
    const chances = grid.getEnabledComponent('entityProbability')?.probabilities;
    if (!chances) return;
    const probabilities = probabilityFilter?.filter(chances) ?? chances;
    for (let row = 0; row < grid.rows; row++)
      for (let col = 0; col < grid.cols; col++) {
        const cell = grid.getCell(row, col, true);
        if (cell?.isAvailableForSetEntity) cell.setEntity(entitySystem.createRandomEntity(probabilities));
      }
  }
}
