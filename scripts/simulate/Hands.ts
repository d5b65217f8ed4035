import { Input } from '#board/input/Input';
import type { InputData } from '#board/input/InputData';
import { EntityPoolInputHandler } from '#board/systems/entity-pool-system/EntityPoolSystem';
import { InventoryInputHandler } from '#board/systems/inventory-system/InventoryInputHandler';
import { UpdateSelectableEntityProbabilityInputHandler } from '#board/systems/probability-system/UpdateSelectableEntityProbabilitySystem';
import { TaskInputHandler } from '#board/systems/task-system/TaskInputHandler';
import type { RewardEntry, Task } from '#board/tasks/Task';
import { claimCoinTarget } from '#game/events/coin/claimCoinTarget';
import { UserItemSpec } from '#game/player/UserItemConfig';
import { DailyRewards } from '#game/rewards/daily/DailyRewards';
import { type GameOffer, productOf } from '#game/shop/offers/createOfferFactory';
import { type MoneyProduct, type Product, saleExchange } from '#game/shop/offers/products';
import { buyOffer, buyProduct } from '#game/shop/offers/purchases';
import type { Board, Position } from '#game/testing/Board';
import type { PaymentService } from '#platform/payments/PaymentService';
import { system } from '#system/system';
import { time } from '#system/time';
import { type BoardOp, buttons, type Shelf } from './Op';

/** Sends any input to a board, even if it makes no sense. */
export class Hands {
  readonly #board: Board;
  /** This is `null` if there is no store. */
  readonly #payments: PaymentService<MoneyProduct> | null;
  readonly #fingers: (InputData | null)[] = [];
  #seenOrders: Task[] = [];
  #receipt: RewardEntry[] = [];

  constructor(board: Board, payments: PaymentService<MoneyProduct> | null = null) {
    this.#board = board;
    this.#payments = payments;
  }

  /** The items that the player should have received beside the board after the last input. Prices are negative. */
  get receipt(): readonly RewardEntry[] {
    return this.#receipt;
  }

  async do(op: BoardOp): Promise<unknown> {
    this.#receipt = [];
    const { grid, player } = this.#board;
    const input: Board['input'] = (...args) => this.#board.input(...args);
    switch (op.op) {
      case 'touch':
        return this.#board.touch(...op.at);
      case 'drag':
        return this.#board.drag(op.from, op.to);
      case 'down': {
        const spot = this.#spot(op.at);
        this.#fingers[op.finger] = spot && { ...spot, startCell: spot.cell };
        return spot && input(Input.TYPE_DRAG_START, { ...spot, startCell: spot.cell });
      }
      case 'move': {
        const held = this.#fingers[op.finger];
        if (!held) return;
        await input(Input.TYPE_DRAG_LEAVE, held);
        const next = (this.#fingers[op.finger] = { ...held, cell: grid.getCell(...op.at) ?? undefined });
        await input(Input.TYPE_DRAG_ENTER, next);
        return input(Input.TYPE_DRAG, next);
      }
      case 'up': {
        const held = this.#fingers[op.finger];
        this.#fingers[op.finger] = null;
        return (
          held &&
          input(Input.TYPE_DROP, { ...held, cell: (op.at && grid.getCell(...op.at)) ?? undefined }, true)
        );
      }
      case 'hold': {
        const spot = this.#spot(op.at);
        return spot && input(Input.TYPE_HOLD_START, spot);
      }
      case 'release':
        return input(Input.TYPE_HOLD_END);
      case 'button':
        return input(buttons[op.name], (op.at && this.#spot(op.at)) ?? {});
      case 'choose': {
        const spot = this.#spot(op.at);
        const offers = spot?.entity.getEnabledComponent('selectableEntityProbability')?.entities ?? [];
        const selectedItem = offers[op.pick % offers.length];
        const type = UpdateSelectableEntityProbabilityInputHandler.INPUT_TYPE_UPDATE_ENTITY_PROBABILITY;
        return selectedItem && input(type, { ...spot, selectedItem });
      }
      case 'fetch':
        return input(EntityPoolInputHandler.INPUT_TYPE_POP_ENTITY, { gridKey: 'tiles' });
      case 'take': {
        const item = player.storedItems[op.slot];
        return (
          item && input(InventoryInputHandler.INPUT_TYPE_GET_ITEM, { entityId: item.id, gridKey: 'tiles' })
        );
      }
      case 'order': {
        const { orders } = this.#board;
        this.#seenOrders = [...new Set([...this.#seenOrders, ...orders])].slice(-20);
        const choice = op.isStale ? this.#seenOrders : orders;
        const task = choice[op.index % choice.length];
        return (
          task &&
          Promise.all(Array.from({ length: op.times }, () => input(TaskInputHandler.INPUT_TYPE, { task })))
        );
      }
      case 'gift':
        this.#receipt.push({ type: UserItemSpec.Entities, name: op.type });
        return player.items.charge([player.items.create({ spec: UserItemSpec.Entities, name: op.type })]);
      case 'money':
        return player.items.charge([
          player.items.create({ spec: UserItemSpec.Resources, name: op.name, amount: op.amount }),
        ]);
      case 'piece': {
        const price = player.modules.tasks.getCollection('delivery').getCurrentTask()?.price ?? [];
        player.items.charge(price.map(({ type, ...item }) => player.items.create({ spec: type, ...item })));
        this.#receipt.push(...price);
        return;
      }
      case 'restore': {
        const { tasks } = player.modules;
        const story = tasks.getCollection('delivery').getCurrentTask();
        const offered = [...new Set([...tasks.getTasks(), ...(story ? [story] : [])])];
        const task = offered[op.index % offered.length];
        return task && Promise.all(Array.from({ length: op.times }, () => tasks.completeTask(task)));
      }
      case 'goTo':
        return player.goTo(op.day, op);
      case 'begin':
        return player.modules.tasks.startTask(op.collection);
      case 'walk':
        return player.modules.object.changePoint(op.who, { target: op.to });
      case 'claim': {
        const claim = new DailyRewards({ ...player.modules, rewardsHandler: player.rewardsHandler }).claim();
        if (claim) this.#receipt.push(...claim.day, ...claim.longEntry);
        return;
      }
      case 'buy': {
        const offers = this.#offersOf(op.shelf);
        const offer = offers[op.index % offers.length];
        const buyer = { items: player.items, updatableOffers: player.modules.updatableOffers };
        for (let i = 0; offer && i < op.times; i++) if (buyOffer(offer, buyer)) this.#note(productOf(offer)!);
        return;
      }
      case 'reroll':
        if (buyProduct(saleExchange, player.items)) this.#note(saleExchange);
        return;
      case 'pay': {
        const payments = this.#payments;
        if (!payments) return;
        const products = payments.getProducts();
        const product = products[op.index % products.length]!;
        return Promise.all(Array.from({ length: op.times }, () => payments.purchase(product)));
      }
      case 'event':
        return this.#goOnWithEvent(op.coins);
      case 'wait':
        return this.#board.wait(op.seconds);
      case 'sleep':
        system.emit('hide');
        await Promise.resolve();
        time.setNow(time.now() + op.seconds * 1000);
        system.emit('show');
        return this.#board.wait(0);
    }
  }

  /** Returns the offers of a kind. Permanent ones are included only if they can be bought now. */
  #offersOf(shelf: Shelf): readonly GameOffer[] {
    const { offers, updatableOffers } = this.#board.player.modules;
    if (shelf === 'flashSale' || shelf === 'daily') return updatableOffers.getOffers(shelf);
    return offers.getOffers(shelf).filter(({ state }) => state === 'available');
  }

  #note({ price, currency, payload }: Product): void {
    const goods = payload.items.map(({ spec: type, name, amount }) => ({ type, name, amount }));
    this.#receipt.push({ type: UserItemSpec.Resources, name: currency, amount: -price }, ...goods);
  }

  #goOnWithEvent(coins: number): void {
    const { player } = this.#board;
    const { moneyDash } = player.modules;
    const state = moneyDash.getCurrentStateKey();
    if (state === 'pre_active' || state === 'done') moneyDash.getState(state).changeState();
    else if (state === 'active') moneyDash.getState(state).emitMetaTaskEvent('CHARGE_COINS', coins);
    else if (state === 'reward') this.#receipt.push(...claimCoinTarget(moneyDash, player.rewardsHandler));
  }

  #spot(at: Position) {
    const { grid } = this.#board;
    const cell = grid.getCell(...at);
    const entity = cell?.getEntity();
    return cell && entity ? { grid, cell, entity } : null;
  }
}
