import type { Entity } from '../../entities/Entity';
import type { Placed } from '../../entities/Grid';
import type { World } from '../../entities/World';
import type { ITaskCollection } from '../../tasks/TaskCollection';
import type { MergeSystem } from '../merge-system/MergeSystem';
import type { MergeHelpStrategy, MergePair } from './MergeHelpStrategy';

export interface SimilarMergeHelpStrategyOptions {
  world: World;
  mergeSystem: MergeSystem;
}

type Mergeable = Placed<'merge'>;

/**
 * Finds two items that can be merged.
 * @waiting for a hint that may also merge items that an order asks for
 */
export class SimilarMergeHelpStrategy implements MergeHelpStrategy {
  static readonly KEY: string = 'SimilarMergeHelpStrategy.KEY';

  readonly #world: World;
  readonly #mergeSystem: MergeSystem;

  constructor({ world, mergeSystem }: SimilarMergeHelpStrategyOptions) {
    this.#world = world;
    this.#mergeSystem = mergeSystem;
  }

  getHelp(): MergePair | null {
    const ignored = this.getIgnoredTypes();
    const met = new Map<string, Mergeable[]>();
    for (const spot of this.#world.placed('merge')) {
      const { type } = spot.entity;
      if (ignored.has(type)) continue;
      const earlier = met.get(type) ?? [];
      const partner = earlier.find(
        (other) => other.grid === spot.grid && this.#canMerge(spot.entity, other.entity),
      );
      if (partner) return canDrag(spot.entity) ? pair(spot, partner) : pair(partner, spot);
      met.set(type, [...earlier, spot]);
    }
    return null;
  }

  protected getIgnoredTypes(): ReadonlySet<string> {
    return new Set();
  }

  #canMerge(entityA: Entity, entityB: Entity): boolean {
    return (canDrag(entityA) || canDrag(entityB)) && this.#mergeSystem.canMerge(entityA, entityB);
  }
}

const canDrag = (entity: Entity) => entity.hasEnabledComponent('drag');

const pair = (dragged: Mergeable, target: Mergeable): MergePair => ({
  cell1: dragged.cell,
  entity1: dragged.entity,
  cell2: target.cell,
  entity2: target.entity,
});

export interface SimilarNotTaskMergeHelpStrategyOptions extends SimilarMergeHelpStrategyOptions {
  taskCollection: Pick<ITaskCollection, 'getAvailableTasks'>;
}

/** Does the same, but leaves out items that an order asks for. */
export class SimilarNotTaskMergeHelpStrategy extends SimilarMergeHelpStrategy {
  static override readonly KEY = 'SimilarNotTaskMergeHelpStrategy.KEY';

  readonly #taskCollection: SimilarNotTaskMergeHelpStrategyOptions['taskCollection'];

  constructor({ taskCollection, ...options }: SimilarNotTaskMergeHelpStrategyOptions) {
    super(options);
    this.#taskCollection = taskCollection;
  }

  protected override getIgnoredTypes(): ReadonlySet<string> {
    const orders = this.#taskCollection.getAvailableTasks();
    const counts = new Map(orders.flatMap(({ state }) => Object.entries(state)));
    return new Set([...counts.keys()].filter((type) => counts.get(type) !== 0));
  }
}
