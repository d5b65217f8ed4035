import type { ComponentKey } from '#board/entities/ComponentTypes';
import type { Entity } from '#board/entities/Entity';
import type { RewardEntry, Task } from '#board/tasks/Task';
import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { type CompletedTask, TaskMetaModule } from '#game/house/modules/TaskMetaModule';
import { UserItemSpec } from '#game/player/UserItemConfig';
import { UserLevelConfig } from '#game/rewards/levels/UserLevelConfig';
import { moneyProducts } from '#game/shop/offers/products';
import type { Board } from '#game/testing/Board';
import { settle } from '../play/settle';
import { Broken } from './Broken';
import { Ledger } from './Ledger';
import type { BoardOp } from './Op';

interface Sight {
  placed: ReadonlySet<Entity>;
  /** The ids of items in the inventory or in the storage. */
  stored: ReadonlySet<string>;
  /** The types of items in the storage, by id. */
  gifts: ReadonlyMap<string, string>;
  /** The amounts by "spec/name". */
  purse: ReadonlyMap<string, number>;
}

const GIFTS = `${UserItemSpec.Entities}/`;
/** Matches items that are counted, even if the player has never had any. */
const COUNTED = /^(resources|meta)\//;
const ENERGY = `${UserItemSpec.Resources}/energy`;
const LEVEL = `${UserItemSpec.Resources}/level`;
const EXPERIENCE = `${UserItemSpec.Resources}/experience`;

/** After every input, compares the player's items with the events of the board. */
export class Judge {
  readonly #board: Board;
  readonly #ledger: Ledger;
  readonly #paidOrders = new Set<Task>();
  #sight: Sight;

  constructor(board: Board) {
    this.#board = board;
    this.#ledger = new Ledger(board.game.world);
    this.#sight = this.#look();
    board.player.modules.tasks.events.on(TaskMetaModule.EVENT_COMPLETE_TASK, this.#noteTask, this);
    board.player.items.on(UserItemManager.EVENT_CHARGE, this.#noteDelivery, this);
  }

  /** `receipt` contains the items that the player has received beside the board. */
  check(op: BoardOp, receipt: readonly RewardEntry[]): void {
    const before = this.#sight;
    const after = (this.#sight = this.#look());
    if (op.op === 'money') this.#ledger.pay(`${UserItemSpec.Resources}/${op.name}`, op.amount);
    this.#noteRewards(receipt);
    this.#noteLevel(before, after);
    this.#checkItems(before, after);
    this.#checkGifts(before, after);
    this.#checkOrders();
    this.#checkPurse(before, after, op);
    this.#settle(before, after);
    this.#ledger.clear();
  }

  /** Checks that the player can still do something. */
  checkAlive(): void {
    const { game, grid } = this.#board;
    if (!game.isStandby() || game.world.getComponent('input')?.enable !== true)
      throw new Broken('free', 'The board takes no more input');
    const { placed, stored } = this.#look();
    const has = (entity: Entity, ...keys: ComponentKey[]) =>
      keys.some((key) => entity.hasEnabledComponent(key));
    const pieces = [...placed];
    const hasRoom = grid.findCell((cell) => cell.isEmpty) !== null;
    const canPlay = pieces.some((entity) => {
      if (!has(entity, 'drag')) return hasRoom && has(entity, 'emitOnTap');
      const hasTwin = pieces.some(
        (other) => other !== entity && other.type === entity.type && has(other, 'merge'),
      );
      return hasRoom || hasTwin || has(entity, 'sale', 'collectResourceOnTap', 'inventoryItem');
    });
    if (!canPlay && (!hasRoom || stored.size === 0))
      throw new Broken('playable', `Nothing can be done with ${placed.size} items`);
  }

  #look(): Sight {
    const { grid, player, orders } = this.#board;
    const ids = new Set<string>();
    const add = ({ id, type }: { id: string; type: string }) => {
      if (ids.has(id)) throw new Broken('doubled', `${type} ${id}`);
      ids.add(id);
    };
    const gifts = player.modules.entityPool.getEntities();
    for (const item of [...player.storedItems, ...gifts]) add(item);
    const stored = new Set(ids);
    const placed = new Set<Entity>();
    for (const cell of grid.cells.flat()) {
      if (!cell) continue;
      if (cell.entities.length > 1) throw new Broken('two in a cell', cell.id);
      for (const entity of cell.entities) {
        add(entity);
        placed.add(entity);
        const charge = entity.getComponent('charge');
        const parts = charge ? [charge.currentPartCount, charge.restored] : [];
        if (parts.some((count) => count < 0) || (charge && parts[0]! + parts[1]! > charge.maxPartCount))
          throw new Broken('charges', `${entity.type}: ${parts.join(' and ')} of ${charge!.maxPartCount}`);
      }
    }
    const names = orders.map(({ type, group, id }) => `${type} ${group} ${id}`);
    if (new Set(names).size < names.length) throw new Broken('order twice on offer', names.join());
    return {
      placed,
      stored,
      gifts: new Map(gifts.map(({ id, type }) => [id, type])),
      purse: this.#count(),
    };
  }

  #count(): Map<string, number> {
    const { items, modules } = this.#board.player;
    const purse = [...items.getSpec(UserItemSpec.Resources), ...items.getSpec(UserItemSpec.Meta)].map(
      (item) => [`${item.spec}/${item.name}`, item instanceof CountableUserItem ? item.amount : 0] as const,
    );
    for (const [name, amount] of purse)
      if (!Number.isInteger(amount) || amount < 0) throw new Broken('amounts', `${name} is ${amount}`);
    return new Map([...purse, ['inventory/inventorySlot', modules.inventory.slotCount]]);
  }

  #noteTask({ task: { price, rewards }, isCompletedDay }: CompletedTask): void {
    for (const { type, name, amount } of price) this.#ledger.pay(`${type}/${name}`, -amount);
    this.#noteRewards(rewards);
    const days = this.#board.player.modules.tasks.getCollection('base');
    if (isCompletedDay) this.#noteRewards(days.getCompletedTaskState()?.rewards ?? []);
  }

  /**
   * Goods for money can arrive at any time after the backend has confirmed the payment. The player must get everything
   * in the catalogue.
   */
  #noteDelivery({ product }: { product?: { id: string } }): void {
    const bought = moneyProducts.find(({ key }) => key === product?.id);
    this.#noteRewards(bought?.payload.items.map(({ spec: type, ...item }) => ({ type, ...item })) ?? []);
  }

  /** The player must get the rewards of the last level that was reached. */
  #noteLevel({ purse: before }: Sight, { purse: after }: Sight): void {
    const [was, level] = [before.get(LEVEL) ?? 1, after.get(LEVEL) ?? 1];
    if (level === was) return;
    this.#ledger.pay(LEVEL, level - was);
    for (let passed = was; passed < level; passed++)
      this.#ledger.pay(EXPERIENCE, -(UserLevelConfig[passed]?.experience ?? Infinity));
    this.#noteRewards(UserLevelConfig[level - 1]?.rewards ?? []);
  }

  #noteRewards(rewards: readonly RewardEntry[]): void {
    for (const { type, name, amount = 1 } of rewards) this.#ledger.pay(`${type}/${name}`, amount);
  }

  #checkItems(before: Sight, after: Sight): void {
    const { created, departed, restored, stored } = this.#ledger;
    const gone = (entity: Entity) => departed.has(entity) || stored.has(entity);
    for (const entity of [...before.placed, ...created])
      if (!after.placed.has(entity) && !gone(entity)) throw new Broken('lost without a word', entity.type);
    for (const entity of after.placed)
      if (!before.placed.has(entity) && !created.has(entity) && !restored.has(entity))
        throw new Broken('came without a word', entity.type);
    const known = new Set([...after.stored, ...[...after.placed, ...departed].map(({ id }) => id)]);
    for (const id of before.stored) if (!known.has(id)) throw new Broken('lost from the store', id);
  }

  /** Items that the player receives must all be in the storage. */
  #checkGifts({ gifts: before }: Sight, { gifts: after }: Sight): void {
    const come = new Map<string, number>();
    for (const [id, type] of after) if (!before.has(id)) come.set(type, (come.get(type) ?? 0) + 1);
    const { dues } = this.#ledger;
    const expected = [...dues.keys()].flatMap((key) =>
      key.startsWith(GIFTS) ? key.slice(GIFTS.length) : [],
    );
    for (const type of new Set([...come.keys(), ...expected])) {
      const [due, count] = [dues.get(GIFTS + type) ?? 0, come.get(type) ?? 0];
      if (count !== due) throw new Broken('gifts', `${due} of ${type} were due, and ${count} came`);
    }
  }

  #checkOrders(): void {
    for (const task of this.#ledger.orders) {
      const name = `${task.type} ${task.group} ${task.id}`;
      if (this.#paidOrders.has(task)) throw new Broken('order paid twice', name);
      if (this.#board.orders.includes(task)) throw new Broken('order open and paid', name);
      this.#paidOrders.add(task);
    }
  }

  #checkPurse({ purse: before }: Sight, { purse: after }: Sight, { op }: BoardOp): void {
    const due = [...this.#ledger.dues.keys()].filter((name) => COUNTED.test(name));
    for (const name of new Set([...before.keys(), ...after.keys(), ...due])) {
      const given = this.#ledger.dues.get(name) ?? 0;
      const expected = Math.max(0, (before.get(name) ?? 0) + given);
      const amount = after.get(name) ?? 0;
      // Energy returns over time, up to its limit. Goods can arrive after that.
      const own = amount - Math.max(0, given);
      const hasRestored =
        name === ENERGY && ['wait', 'sleep'].includes(op) && amount > expected && own <= 100;
      if (amount !== expected && !hasRestored)
        throw new Broken(
          amount > expected ? 'money from nowhere' : 'money lost',
          `${name}: ${expected} became ${amount}`,
        );
    }
  }

  #settle(before: Sight, after: Sight): void {
    const { stored, restored, given, orders, hasChanged } = this.#ledger;
    // A story converts items into others, so they cannot be compared.
    if (hasChanged || orders.some(({ type }) => type === 'meta')) return;
    const gone = [...before.placed].filter((entity) => !after.placed.has(entity) && !stored.has(entity));
    const come = [...after.placed].filter(
      (entity) => !before.placed.has(entity) && !restored.has(entity) && !before.stored.has(entity.id),
    );
    if (gone.length + come.length === 0) return;
    const counts: Record<string, number> = {};
    for (const { type } of new Set(given)) counts[type] = (counts[type] ?? 0) + 1;
    try {
      settle({ before: before.placed, gone, come, given: counts });
    } catch (error) {
      const types = (entities: Entity[]) => entities.map(({ type }) => type).join();
      throw new Broken('balance', `${String(error)}; gone: ${types(gone)}; come: ${types(come)}`);
    }
  }
}
