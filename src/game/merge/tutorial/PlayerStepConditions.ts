import type { TutorialStepCondition } from '#board/systems/tutorial-system/TutorialStepCondition';
import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import type { UserItemManager } from '#framework/user-items/UserItemManager';

declare module '#board/systems/tutorial-system/TutorialStepCondition' {
  interface StepConditions {
    userItem: UserItemConditionRecord;
    inventory: InventoryConditionRecord;
    entityStorage: StorageConditionRecord;
    entityTask: EntityTaskConditionRecord;
  }
}

// These conditions depend on the player's items, inventory, storage and deliveries.

export interface UserItemConditionRecord {
  readonly spec: string;
  readonly name: string;
  /** The exact amount; `minAmount` counts only without it. */
  readonly amount?: number;
  readonly minAmount?: number;
}

export class UserItemCondition implements TutorialStepCondition<UserItemConditionRecord> {
  readonly #items: Pick<UserItemManager, 'get'>;

  constructor({ userItemManager }: { userItemManager: Pick<UserItemManager, 'get'> }) {
    this.#items = userItemManager;
  }

  check({ spec, name, amount, minAmount = NaN }: UserItemConditionRecord): boolean {
    const item = this.#items.get(spec, name);
    if (!(item instanceof CountableUserItem)) return false;
    return amount === undefined ? item.amount >= minAmount : item.amount === amount;
  }
}

/** Only the first field that is given counts. */
export interface InventoryConditionRecord {
  readonly available?: boolean;
  readonly slotCount?: number;
  readonly minSlotCount?: number;
  readonly hasEntity?: boolean;
  /** The smallest number of empty slots. */
  readonly hasEmptySlotCount?: number;
}

export interface InventoryInfo {
  readonly isAvailable: boolean;
  readonly totalSlotCount: number;
  /** May hold null for empty slots. */
  getInventoryEntities(): readonly unknown[];
}

export class InventoryCondition implements TutorialStepCondition<InventoryConditionRecord> {
  readonly #inventory: InventoryInfo;

  constructor({ inventory }: { inventory: InventoryInfo }) {
    this.#inventory = inventory;
  }

  check(record: InventoryConditionRecord): boolean {
    const { available, slotCount, minSlotCount, hasEntity, hasEmptySlotCount } = record;
    const { isAvailable, totalSlotCount } = this.#inventory;
    if (available !== undefined) return isAvailable === available;
    if (slotCount !== undefined) return totalSlotCount === slotCount;
    if (minSlotCount !== undefined) return totalSlotCount >= minSlotCount;
    const stored = this.#inventory.getInventoryEntities().filter(Boolean).length;
    if (hasEntity !== undefined) return stored > 0 === hasEntity;
    return hasEmptySlotCount !== undefined && totalSlotCount - stored >= hasEmptySlotCount;
  }
}

export interface StorageConditionRecord {
  /** The type of the item that comes out next. */
  readonly firstEntity?: string;
  readonly hasEntity?: boolean;
}

export interface StorageInfo {
  readonly size: number;
  /** Returns the items. The last one is taken out next. */
  getEntities(): readonly { type: string }[];
}

export class StorageCondition implements TutorialStepCondition<StorageConditionRecord> {
  readonly #pool: StorageInfo;

  constructor({ entityPool }: { entityPool: StorageInfo }) {
    this.#pool = entityPool;
  }

  check({ firstEntity, hasEntity }: StorageConditionRecord): boolean {
    if (firstEntity !== undefined) return this.#pool.getEntities().at(-1)?.type === firstEntity;
    return this.#pool.size > 0 === hasEntity;
  }
}

export interface EntityTaskConditionRecord {
  readonly currentState?: { readonly type: string; readonly taskId: number };
}

/** Holds when the latest delivery has the given task. */
export class EntityTaskCondition implements TutorialStepCondition<EntityTaskConditionRecord> {
  readonly #deliveries: { serialize(): { type: string; taskId: number } };

  constructor({ deliveries }: { deliveries: { serialize(): { type: string; taskId: number } } }) {
    this.#deliveries = deliveries;
  }

  check({ currentState }: EntityTaskConditionRecord): boolean {
    const { type, taskId } = this.#deliveries.serialize();
    return currentState?.type === type && currentState.taskId === taskId;
  }
}
