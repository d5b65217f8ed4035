import type { Entity } from '#board/entities/Entity';
import type { PushedStateName, SetStateName, StateName } from '#board/entities/State';
import type { World } from '#board/entities/World';
import { ChangeEntitySystem } from '#board/systems/change-entity-system/ChangeEntitySystem';
import { DestroySystem } from '#board/systems/DestroySystem';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import { EntitySystem } from '#board/systems/EntitySystem';
import { InventorySystem } from '#board/systems/inventory-system/InventorySystem';
import { UnlockByResourceSystem } from '#board/systems/lock-system/UnlockByResourceSystem';
import { RemoveSystem } from '#board/systems/RemoveSystem';
import { CollectResourceSystem } from '#board/systems/resource-system/CollectResourceSystem';
import { SaleSystem } from '#board/systems/sale-system/SaleSystem';
import { EntityTaskSystem } from '#board/systems/task-system/EntityTaskSystem';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import type { Task } from '#board/tasks/Task';

/** Records the events of the board since the last input: the items that were added and removed, and the payments. */
export class Ledger {
  readonly created = new Set<Entity>();
  readonly departed = new Set<Entity>();
  readonly restored = new Set<Entity>();
  readonly stored = new Set<Entity>();
  /** The items that were sold, collected or given to guests. */
  readonly given: Entity[] = [];
  readonly orders: Task[] = [];
  /**
   * The amounts that the player should have received, by "spec/name". Spent amounts are negative. Items for the storage
   * are included.
   */
  readonly dues = new Map<string, number>();
  /** Whether items were converted into others without any other event. */
  hasChanged = false;

  readonly #notes = new Map<StateName, (record: never) => void>();

  constructor(world: World) {
    this.#noteAll();
    const { setState, pushState } = world;
    world.setState = <Data>(name: SetStateName<Data>, data: Data) => {
      this.#notes.get(name)?.(data as never);
      setState.call(world, name, data);
    };
    world.pushState = <Item>(name: PushedStateName<Item>, data: Item | readonly Item[]) => {
      for (const item of [data].flat()) this.#notes.get(name)?.(item as never);
      pushState.call(world, name, data);
    };
  }

  clear(): void {
    for (const entities of [this.created, this.departed, this.restored, this.stored]) entities.clear();
    this.given.length = this.orders.length = 0;
    this.dues.clear();
    this.hasChanged = false;
  }

  pay(type: string, amount: number): void {
    this.dues.set(type, (this.dues.get(type) ?? 0) + amount);
  }

  #on<Record>(name: StateName<Record>, note: (record: Record) => void): void {
    this.#notes.set(name, note);
  }

  #noteAll(): void {
    this.#on(EntitySystem.STATE_PERMANENT_CREATE_ENTITY, ({ entity }) => this.created.add(entity));
    this.#on(RemoveSystem.STATE, ({ entity }) => this.departed.add(entity));
    this.#on(DestroySystem.STATE_DESTROY, ({ entity }) => this.departed.add(entity));
    this.#on(InventorySystem.STATE_ADD_ITEM, ({ entity }) => this.stored.add(entity));
    this.#on(SaleSystem.STATE_SALE, ({ entity, sale }) => {
      this.departed.add(entity);
      this.given.push(entity);
      this.pay(sale.resource, sale.cost);
    });
    this.#on(SaleSystem.STATE_UNDO_SALE, ({ entity }) => {
      this.restored.add(entity);
      const sale = entity.getComponent('sale')!;
      this.pay(sale.resource, -sale.cost);
    });
    this.#on(CollectResourceSystem.STATE_COLLECT_RESOURCE, ({ entity }) => {
      this.given.push(entity);
      const { type, amount } = entity.getComponent('resource')!;
      this.pay(type, amount);
    });
    this.#on(EntityTaskSystem.STATE_ADD_TASK_PART, ({ part }) => this.given.push(part));
    this.#on(EntityTaskSystem.STATE_COLLECT_TASK_PART, ({ collect }) =>
      this.given.push(...collect.map(({ entity }) => entity)),
    );
    this.#on(TaskSystem.STATE_COMPLETE_TASK, ({ task, entities }) => {
      this.orders.push(task);
      for (const entity of entities) this.departed.add(entity);
      this.given.push(...entities);
      for (const { type, name, amount = 1 } of task.reward) this.pay(`${type}/${name}`, amount);
    });
    this.#on(UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE, ({ entity, lock }) => {
      const price = entity.getComponent('unlockByResource')?.getUnlockResource(lock.type);
      if (price) this.pay(price.type, -price.amount);
    });
    this.#on(EmitSystem.STATE_EMIT, ({ trigger, emitterEntity }) => {
      const cost = emitterEntity.getEnabledComponent('reduceResourceOnEmit');
      // Additional items of a merge and the remains of a bubble cost nothing.
      if (cost && !/Merge|Remove/.test(trigger)) this.pay(cost.type, -cost.amount);
    });
    this.#on(ChangeEntitySystem.STATE_CHANGE_ENTITY, ({ prevEntity }) => {
      this.hasChanged = true;
      this.departed.add(prevEntity);
    });
  }
}
