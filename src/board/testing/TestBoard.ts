import { Random } from '#core/random/Random';
import { boardComponents } from '../components/boardComponents';
import { EntityProbabilityComponent } from '../components/EntityProbabilityComponent';
import {
  EntityComponentSetComponent,
  EntityCountLimitComponent,
  EntityPoolComponent,
} from '../components/LevelDataComponents';
import { LockOnEmitComponent } from '../components/LockCreatorComponents';
import { SizeComponent } from '../components/SizeComponent';
import { StateComponent } from '../components/StateComponent';
import { UnlockByEntityComponent } from '../components/UnlockByEntityComponent';
import { Cell } from '../entities/Cell';
import { ComponentFactory } from '../entities/ComponentFactory';
import type { Entity } from '../entities/Entity';
import {
  type ComponentTemplate,
  type EntityConfig,
  EntityFactory,
  type EntityOptions,
} from '../entities/EntityFactory';
import type { Grid } from '../entities/Grid';
import type { Spot } from '../entities/Spot';
import type { PushedStateName, SetStateName, StateName } from '../entities/State';
import { World } from '../entities/World';
import { matchThreeComponents } from '../match-three/matchThreeComponents';
import { CleanStateSystem } from '../systems/CleanStateSystem';
import { EntitySystem } from '../systems/EntitySystem';
import { PipelineSystem } from '../systems/PipelineSystem';
import { PipelineProcessSystem } from '../systems/System';
import { testEntities } from './items';

const componentFactory = new ComponentFactory({
  classes: {
    ...boardComponents,
    ...matchThreeComponents,
    entityComponentSet: EntityComponentSetComponent,
    entityCountLimit: EntityCountLimitComponent,
    entityPool: EntityPoolComponent,
    entityProbability: EntityProbabilityComponent,
    lockOnEmit: LockOnEmitComponent,
    size: SizeComponent,
    unlockByEntity: UnlockByEntityComponent,
  },
});

export interface TestBoardOptions {
  /** Further entity types. They replace those of `items.ts` with the same name. */
  entities?: Readonly<Record<string, EntityConfig>>;
  componentTemplates?: Readonly<Record<string, ComponentTemplate>>;
  /** Random choices are the same for the same seed. */
  seed?: string;
}

const ROWS = 9;
const COLS = 7;

/**
 * A board of 9 by 7 cells, filled from a text: each line is a row and each word a cell, with `.` for an empty cell and
 * `#` for a disabled one. Cells that the text leaves out are empty.
 *
 *     const board = new TestBoard(`
 *       a1 a1 gen
 *       .  #  rock
 *     `);
 *     const said = board.run(new MergeSystem({ … }));
 *     expect(board.picture).toBe('. a2 gen / . # rock');
 *     expect(said.pushed(MergeSystem.STATE_MERGE)).toHaveLength(1);
 */
export class TestBoard {
  readonly random: Random;
  readonly factory: EntityFactory;
  readonly world: World;
  readonly entitySystem: EntitySystem;
  readonly grid: Grid;

  constructor(picture = '', { entities, componentTemplates, seed = 'board' }: TestBoardOptions = {}) {
    let lastId = 0;
    this.random = new Random(seed);
    this.factory = new EntityFactory({
      componentFactory,
      entities: { ...testEntities, ...entities },
      componentTemplates,
      idGenerator: () => `id${++lastId}`,
    });
    this.world = this.factory.create('world');
    this.entitySystem = new EntitySystem({ world: this.world, factory: this.factory, random: this.random });
    this.grid = this.factory.create('grid', { rows: ROWS, cols: COLS });
    this.world.getComponent('tiles')!.grid = this.grid;
    for (let row = 0; row < ROWS; row++)
      for (let col = 0; col < COLS; col++)
        this.grid.cells[row]![col] = this.factory.create('cell', { row, col });

    const lines = picture.split('\n').map((line) => line.trim());
    lines.filter(Boolean).forEach((line, row) =>
      line.split(/\s+/).forEach((word, col) => {
        if (word === '#') this.cell(row, col).state = Cell.STATE_DISABLED;
        else if (word !== '.') this.put(word, row, col);
      }),
    );
  }

  cell(row: number, col: number): Cell {
    const cell = this.grid.getCell(row, col);
    if (!cell) throw new Error(`No such cell: ${row}:${col}`);
    return cell;
  }

  /** Returns the item in the cell. Throws when the cell is empty. */
  item(row: number, col: number): Entity {
    const entity = this.cell(row, col).getEntity();
    if (!entity) throw new Error(`No item in cell: ${row}:${col}`);
    return entity;
  }

  /** Returns the item with its cell and grid, as inputs and requests hold it. */
  spot(row: number, col: number): Spot {
    return { grid: this.grid, cell: this.cell(row, col), entity: this.item(row, col) };
  }

  put(type: string, row: number, col: number, options?: EntityOptions): Entity {
    const entity = this.factory.create(type, options);
    this.grid.setEntity(entity, row, col);
    return entity;
  }

  /**
   * The board in the form of the constructor's picture, with " / " between the rows and without empty cells at the
   * end.
   */
  get picture(): string {
    const word = (cell: Cell | null) => cell?.getEntity()?.type ?? (cell?.isEnabled ? '.' : '#');
    const rows = this.grid.cells.map((row) =>
      row
        .map(word)
        .join(' ')
        .replace(/( ?\.)+$/, ''),
    );
    while (rows.at(-1) === '') rows.pop();
    return rows.map((row) => row || '.').join(' / ');
  }

  /** Makes one run with the given systems as the pipeline. Returns all world states that were set in it. */
  run(...systems: PipelineProcessSystem[]): Said {
    const said = new Said(this);
    const pipeline = [...systems, said, new CleanStateSystem({ world: this.world })];
    new PipelineSystem({ pipeline, world: this.world }).process();
    return said;
  }
}

/** Collects the world states of a run, which are otherwise cleared after every pass. */
export class Said extends PipelineProcessSystem {
  readonly #memory = new World();

  constructor(board: { world: World }) {
    super(board);
    this.#memory.addComponent('state', new StateComponent());
  }

  override process(): boolean {
    for (const { type, data } of this.world.getComponent('state')!.states)
      if (Array.isArray(data)) this.#memory.pushState(type as PushedStateName<unknown>, data as unknown[]);
      else this.#memory.setState(type as SetStateName<unknown>, data);
    return false;
  }

  override postProcess(): void {
    this.process();
  }

  /** Returns the last payload of a state that was set. */
  state<Data>(name: SetStateName<Data>): Data | undefined {
    return this.#memory.getState(name)?.data;
  }

  /** Returns all records of a state that was pushed. */
  pushed<Item>(name: PushedStateName<Item>): readonly Item[] {
    return this.#memory.pushed(name);
  }

  has(name: StateName): boolean {
    return this.#memory.hasState([name]);
  }
}
