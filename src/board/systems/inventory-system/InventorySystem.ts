import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import type { EntityOptions } from '../../entities/EntityFactory';
import type { Spot } from '../../entities/Spot';
import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import { pickEmptyCell } from '../../retrievers/pickEmptyCell';
import { DestroySystem } from '../DestroySystem';
import type { EntitySystem } from '../EntitySystem';
import { PipelineProcessSystem } from '../System';

/** The inventory of the player. */
export interface InventoryAdapter {
  /** Returns false when the inventory does not accept the item. */
  addItem(entity: Entity, options: { slotIndex?: number }): boolean;
  /** Removes an item of a known type from the inventory and returns it, or null when there is no such item. */
  getItem(
    entityId: string,
    isKnown: (type: string) => boolean,
  ): { type: string; options: EntityOptions } | null;
}

export interface AddItemRequest extends Spot {
  slotIndex?: number;
}

export interface GetItemRequest {
  entityId: string;
  gridKey: 'tiles';
  /** Without this cell, the item goes to a random empty one. */
  targetCell?: Cell;
  /** The slot for an item that has to leave the cell. */
  slotIndex?: number;
}

/** Decides what happens when an item from the inventory is dropped on another item. */
export interface InventoryStrategy {
  /** Returns whether it has handled both items, for example by merging them. */
  updateFilledCell(filled: FilledCell): boolean;
}

export interface FilledCell extends Spot {
  /** The item that was in the cell before. */
  targetEntity: Entity;
}

export interface InventorySystemOptions {
  world: World;
  entitySystem: EntitySystem;
  inventoryAdapter: InventoryAdapter;
  inventoryStrategy: InventoryStrategy;
}

/** Moves items between the board and the inventory. */
export class InventorySystem extends PipelineProcessSystem {
  static readonly STATE_DO_ADD_ITEM = setState<AddItemRequest>(Symbol('InventorySystem.STATE_DO_ADD_ITEM'));
  static readonly STATE_ADD_ITEM = setState<AddItemRequest>(Symbol('InventorySystem.STATE_ADD_ITEM'));
  /** The inventory has not accepted the item, because it is full for example. */
  static readonly STATE_NO_ADD_ITEM = setState<Spot>(Symbol('InventorySystem.STATE_NO_ADD_ITEM'));
  /** The item cannot be put into an inventory. */
  static readonly STATE_INVALID_ITEM = setState<Spot>(Symbol('InventorySystem.STATE_INVALID_ITEM'));

  static readonly STATE_DO_GET_ITEM = setState<GetItemRequest>(Symbol('InventorySystem.STATE_DO_GET_ITEM'));
  static readonly STATE_GET_ITEM = setState<{ cell: Cell; entity: Entity; targetCell?: Cell }>(
    Symbol('InventorySystem.STATE_GET_ITEM'),
  );
  static readonly STATE_NO_GET_ITEM = setState<{ entityId: string }>(
    Symbol('InventorySystem.STATE_NO_GET_ITEM'),
  );
  static readonly STATE_NO_EMPTY_CELL = setState<{ entityId: string }>(
    Symbol('InventorySystem.STATE_NO_EMPTY_CELL'),
  );

  readonly #entitySystem: EntitySystem;
  readonly #adapter: InventoryAdapter;
  readonly #strategy: InventoryStrategy;

  constructor({ world, entitySystem, inventoryAdapter, inventoryStrategy }: InventorySystemOptions) {
    super({ world });
    this.#entitySystem = entitySystem;
    this.#adapter = inventoryAdapter;
    this.#strategy = inventoryStrategy;
  }

  override process(): boolean {
    const toAdd = this.world.getState(InventorySystem.STATE_DO_ADD_ITEM)?.data;
    if (toAdd) this.#add(toAdd);
    const toGet = this.world.getState(InventorySystem.STATE_DO_GET_ITEM)?.data;
    if (toGet) this.#get(toGet);
    return this.world.hasState([InventorySystem.STATE_ADD_ITEM, InventorySystem.STATE_GET_ITEM]);
  }

  /** Returns whether the item is in the inventory. */
  #add({ grid, cell, entity, slotIndex }: AddItemRequest): boolean {
    // The item has left its cell during the drag.
    if (cell.getEntity(entity.layer) !== entity) return false;
    const spot = { grid, cell, entity };
    const isValid = entity.hasEnabledComponent('inventoryItem');
    if (!isValid || !this.#adapter.addItem(entity, { slotIndex })) {
      this.world.setState(
        isValid ? InventorySystem.STATE_NO_ADD_ITEM : InventorySystem.STATE_INVALID_ITEM,
        spot,
      );
      return false;
    }
    cell.setEntity(null, entity.layer);
    this.world.setState(InventorySystem.STATE_ADD_ITEM, { ...spot, slotIndex });
    this.world.pushState(DestroySystem.STATE_DESTROY, spot);
    return true;
  }

  #get({ entityId, gridKey, targetCell, slotIndex }: GetItemRequest): void {
    const grid = this.world.getEnabledComponent(gridKey)?.grid;
    const cell = grid && (targetCell ?? pickEmptyCell(grid));
    // Find the cell before taking the item out, which would be lost otherwise.
    if (!cell) return this.world.setState(InventorySystem.STATE_NO_EMPTY_CELL, { entityId });
    // After a double tap on the slot, the item is already on the board.
    const isBack = grid.placed('inventoryItem').some(({ entity }) => entity.id === entityId);
    const item = isBack ? null : this.#adapter.getItem(entityId, this.#entitySystem.isKnown);
    if (!item) return this.world.setState(InventorySystem.STATE_NO_GET_ITEM, { entityId });

    const entity = this.#entitySystem.createEntity(item.type, item.options);
    const home = this.#place({ grid, cell, entity, slotIndex });
    if (home) this.world.setState(InventorySystem.STATE_GET_ITEM, { cell: home, entity, targetCell });
  }

  /** Puts the item into the cell if that is possible, and returns the cell in which it is. */
  #place({ grid, cell, entity, slotIndex }: AddItemRequest): Cell | null {
    const targetEntity = cell.getEntity();
    if (targetEntity && this.#strategy.updateFilledCell({ grid, cell, entity, targetEntity })) return cell;
    // The slot of the item has just become free: there is room for the other one, or else for itself.
    if (!targetEntity || this.#add({ grid, cell, entity: targetEntity, slotIndex })) {
      cell.setEntity(entity);
      return cell;
    }
    if (this.#adapter.addItem(entity, { slotIndex })) {
      this.world.pushState(DestroySystem.STATE_DESTROY, { grid, cell, entity });
      return null;
    }
    const free = pickEmptyCell(grid);
    free?.setEntity(entity);
    return free;
  }
}
