import type { EntityRecord } from '../../entities/Entity';
import type { EntityFactory } from '../../entities/EntityFactory';
import type { StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

export interface ReplaceInventorySystemOptions<Item extends EntityRecord> {
  world: World;
  /** Returns the items by slot, with null for an empty one. */
  getInventoryItems: () => readonly (Item | null)[];
  /** The player's items, of which those in the inventory are a part. */
  items: { addEntity(item: Item): void; deleteEntity(id: string): void };
  entityFactory: EntityFactory;
  /** Returns the type that replaces the given one, or null when it stays. */
  getReplacement: (type: string) => string | null;
  /** States after which types may have been replaced. */
  triggerStates: readonly StateName[];
}

/** Replaces items in the inventory like those on the board. */
export class ReplaceInventorySystem<Item extends EntityRecord> extends PipelineProcessSystem {
  readonly #options: ReplaceInventorySystemOptions<Item>;

  constructor(options: ReplaceInventorySystemOptions<Item>) {
    super(options);
    this.#options = options;
  }

  override process(): boolean {
    const { getInventoryItems, items, entityFactory, getReplacement, triggerStates } = this.#options;
    if (!this.world.hasState(triggerStates)) return false;
    for (const item of getInventoryItems()) {
      const type = item && getReplacement(item.type);
      if (!type) continue;
      items.deleteEntity(item.id);
      items.addEntity({ ...item, ...entityFactory.create(type).serialize() });
    }
    return false;
  }
}
