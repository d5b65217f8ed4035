import { Random } from '#core/random/Random';
import type { Entity } from '../../entities/Entity';
import type { World } from '../../entities/World';
import { ByConfigEntityFinder } from '../../finders/ByConfigEntityFinder';
import type { EntityQuery } from '../../finders/EntityQuery';
import type { Hint, MergeHelpStrategy } from './MergeHelpStrategy';

export interface EntitiesMergeHelpStrategyOptions {
  world: World;
  /** By default, the queries can only ask for types and components. */
  entityFinder?: ByConfigEntityFinder;
  /** Queries for the entities to show. Those that fit the first query come first. By default all fit. */
  conditions?: readonly EntityQuery[];
  /** Whether to show only one of them, at random. */
  randomEntity?: boolean;
  /** Whether to show the same one again as long as it is found. */
  forcePrevRandomEntity?: boolean;
  /** The largest number of entities to show. By default all. */
  limit?: number;
  /** Shows the hint only while the board is full, or only while it is not. */
  gridCondition?: { readonly full: boolean };
  random?: Random;
}

/** Finds entities that the player can do something with. */
export class EntitiesMergeHelpStrategy implements MergeHelpStrategy {
  readonly #options: EntitiesMergeHelpStrategyOptions;
  readonly #random: Random;
  #previous: Entity | null = null;

  constructor(options: EntitiesMergeHelpStrategyOptions) {
    this.#options = options;
    this.#random = options.random ?? new Random();
  }

  getHelp(): Hint | null {
    const { randomEntity, limit } = this.#options;
    const found = this.#find();
    if (found.length === 0) return null;
    return { entities: randomEntity ? [this.#pick(found)] : found.slice(0, limit) };
  }

  #find(): Entity[] {
    const {
      world,
      entityFinder = new ByConfigEntityFinder(),
      conditions = [{}],
      gridCondition,
    } = this.#options;
    const found: Entity[][] = conditions.map(() => []);
    for (const grid of world.grids) {
      const isFull = grid.findCell(({ entities }) => entities.length === 0) === null;
      if (gridCondition && gridCondition.full !== isFull) return [];
      for (const { entities } of grid.filterCells((cell) => cell.entities.length > 0))
        for (const [rank, condition] of conditions.entries()) {
          const entity = entityFinder.find(entities, condition);
          if (!entity) continue;
          found[rank]!.push(entity);
          break;
        }
    }
    return found.flat();
  }

  #pick(found: readonly Entity[]): Entity {
    const { forcePrevRandomEntity } = this.#options;
    if (forcePrevRandomEntity && this.#previous && found.includes(this.#previous)) return this.#previous;
    return (this.#previous = found[this.#random.getInteger(0, found.length)]!);
  }
}
