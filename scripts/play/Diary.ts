import type { SavedUserItem } from '#framework/user-items/UserItem';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { UserItemName } from '#game/configs/UserItemConfig';
import type { Board } from '#game/merge/memory/Board';
import type { Verb } from './habits';
import { amountOf, type House } from './House';

/** What one visit to the board came to. */
export interface Visit {
  readonly day: number;
  readonly hour: number;
  readonly moves: Partial<Record<Verb, number>>;
  /** By resource. */
  readonly earned: Record<string, number>;
  readonly spent: Record<string, number>;
  level: number;
  houseDay: number;
  /** Of the base orders. */
  group: number;
  energyLeft: number;
  /** The player could do nothing with the energy that was left, or found next to nothing to merge. */
  isStuck: boolean;
  /** All types on the board and in the inventory. */
  items: readonly string[];
}

const FEW_MERGES = 10;

/** Keeps the books of a player. */
export class Diary {
  readonly visits: Visit[] = [];

  begin(day: number, hour: number): void {
    this.visits.push({
      day,
      hour,
      moves: {},
      earned: {},
      spent: {},
      level: 1,
      houseDay: 1,
      group: 0,
      energyLeft: 0,
      isStuck: false,
      items: [],
    });
  }

  noteMove(verb: Verb): void {
    add(this.#visit.moves, verb, 1);
  }

  /** From now on, what the player earns and spends is written down. */
  follow({ player: { items } }: Board): void {
    const { earned, spent } = this.#visit;
    const addTo = (sums: Record<string, number>) => (event: { items: readonly SavedUserItem[] }) => {
      for (const { name, amount = 0 } of event.items) add(sums, name, amount);
    };
    items.on(UserItemManager.EVENT_CHARGE, addTo(earned));
    items.on(UserItemManager.EVENT_SPEND, addTo(spent));
  }

  end({ board, isIdle, house }: { board: Board; isIdle: boolean; house: House }): void {
    const { player, grid, orders } = board;
    const visit = this.#visit;
    visit.level = amountOf(player, UserItemName.Level);
    visit.houseDay = house.day;
    visit.group = Number(orders.find(({ type }) => type === 'base')?.group ?? NaN);
    visit.energyLeft = amountOf(player, UserItemName.Energy);
    visit.isStuck = isIdle || (visit.moves.merge ?? 0) < FEW_MERGES;
    visit.items = [
      ...grid.placed('drag').map(({ entity }) => entity.type),
      ...player.inventory.getInventoryEntities().map(({ type }) => type),
    ];
  }

  get #visit(): Visit {
    return this.visits.at(-1)!;
  }
}

function add<Name extends string>(sums: Partial<Record<Name, number>>, name: Name, amount: number): void {
  sums[name] = (sums[name] ?? 0) + amount;
}
