import type { EntityRecord } from '../../entities/Entity';
import type { EntityFactory } from '../../entities/EntityFactory';
import type { StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

export interface ReplaceInventorySystemOptions<Item extends EntityRecord> {
  world: World;
  /** What lies in the slots; an empty one holds null. */
  getInventoryItems: () => readonly (Item | null)[];
  /** Where the items are kept. */
  items: { addEntity(item: Item): void; deleteEntity(id: string): void };
  entityFactory: EntityFactory;
  /** What a type has turned into; null when it stays. */
  getReplacement: (type: string) => string | null;
  /** After any of these, items may have turned into others. */
  triggerStates: readonly StateName[];
}

/** Changes items in the inventory along with those on the board. */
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
