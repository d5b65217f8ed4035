import type { Entity } from '#board/entities/Entity';
import { getEntityInfo } from '#game/player/getEntityInfo';
import type { EntityLocation, MergeLockType } from '../boardNames';
import type { ItemCatalogue } from '../items/itemFamilies';
import { type EntityRecords, savedLockType } from '../sync/EntityRecords';

export interface EntitySaleStrategy {
  /** Whether the player may sell the item. */
  checkAvaliable(entity: Entity): boolean;
}

/** Allows a sale if all its strategies do. */
export class CompositeEntitySaleStrategy implements EntitySaleStrategy {
  constructor(private readonly strategies: readonly EntitySaleStrategy[]) {}

  checkAvaliable(entity: Entity): boolean {
    return this.strategies.every((strategy) => strategy.checkAvaliable(entity));
  }
}

export class LockEntitySaleStrategy implements EntitySaleStrategy {
  readonly #lockTypes: readonly string[];

  constructor({ lockTypes }: { lockTypes: readonly MergeLockType[] }) {
    this.#lockTypes = lockTypes;
  }

  checkAvaliable(entity: Entity): boolean {
    const lock = entity.getEnabledComponent('lock');
    return !lock || !this.#lockTypes.includes(lock.type);
  }
}

export interface GeneratorEntitySaleStrategyOptions {
  entities: Pick<EntityRecords, 'getEntities'>;
  catalogue: ItemCatalogue;
  /** Another generator does not count while it has one of these locks. */
  maxGeneratorLocks: readonly MergeLockType[];
  /** Another generator counts only in these places. */
  targetLocation: readonly EntityLocation[];
}

/** Keeps the player from selling the last generator of a family, or the best. */
export class GeneratorEntitySaleStrategy implements EntitySaleStrategy {
  readonly #options: GeneratorEntitySaleStrategyOptions;

  constructor(options: GeneratorEntitySaleStrategyOptions) {
    this.#options = options;
  }

  checkAvaliable(entity: Entity): boolean {
    const { entities, maxGeneratorLocks, targetLocation } = this.#options;
    const own = this.#getGenerator(entity.type);
    // Generators that are used up can always be sold.
    if (!own || entity.hasEnabledComponent('removeOnEmit')) return true;

    for (const other of entities.getEntities()) {
      if (other.id === entity.id || !targetLocation.includes(other.location.id)) continue;
      if (other.type === entity.type) return true;
      const generator = this.#getGenerator(other.type);
      if (!generator || generator.line !== own.line || generator.level < own.level) continue;
      const lockType = savedLockType(other);
      if (!maxGeneratorLocks.some((type) => type === lockType)) return true;
    }
    return false;
  }

  #getGenerator(type: string): { line: string; level: number } | null {
    const config = this.#options.catalogue[type];
    return config?.generator ? { line: getEntityInfo(type)?.line ?? type, level: config.level ?? 0 } : null;
  }
}
