import type { Entity } from '#board/entities/Entity';
import { CollectionKeys } from '#game/house/tasks/AdventureTask';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';
import type { Board, Position } from '#game/testing/Board';
import { type BoardOp, type ButtonName, buttons, type DeviceOp, type Op, shelves } from './Op';

const BUTTONS = Object.keys(buttons) as ButtonName[];
const isBox = (type: string) => type.startsWith('box-');
const GIFTS = Object.keys(MergeEntityConfig).filter((type) => !isBox(type));

const PEOPLE = ['mirta', 'radko', 'camera'] as const;
const PLACES = ['gate', 'porch', 'pond'] as const;

/** Resources with the largest amount that is added at once. */
const MONEY = [
  ['crystal', 50],
  ['energy', 50],
  ['coin', 500],
  ['experience', 200],
] as const;

/** Chooses the next event. Some of them are useful, so that the player makes progress, but many are not. */
export class Plan {
  readonly #chance: () => number;

  constructor(chance: () => number) {
    this.#chance = chance;
  }

  next(board: Board): Op {
    if (this.#is(0.01)) return this.#restart();
    return this.#is(0.02) ? this.#change() : this.play(board);
  }

  #is(share: number): boolean {
    return this.#chance() < share;
  }

  #upTo(count: number): number {
    return Math.floor(this.#chance() * count);
  }

  #pick<Item>(list: readonly Item[]): Item | undefined {
    return list[this.#upTo(list.length)];
  }

  #restart(): DeviceOp {
    if (this.#is(0.3)) return { op: 'leave' };
    if (this.#is(0.2)) return { op: 'elsewhere' };
    return { op: 'kill', isLeaving: this.#is(0.5), writes: this.#upTo(2) };
  }

  #change(): Op {
    const [choice, hours] = [this.#upTo(6), 3600 * (1 + this.#upTo(30))];
    if (choice === 0) return { op: 'clock', seconds: this.#is(0.5) ? hours : -hours };
    if (choice === 1) return { op: 'sleep', seconds: hours };
    if (choice === 2) return { op: 'room', isFull: this.#is(0.5) };
    if (choice === 3)
      return {
        op: 'goTo',
        day: this.#pick([1, 5, 12, 20, 30, 38])!,
        isLastTask: this.#is(0.5),
        story: 1 + this.#upTo(4),
      };
    return { op: 'network', isOnline: this.#is(0.8), trouble: this.#pick([0, 0.1, 0.3, 0.5])! };
  }

  /** Chooses an input on the board. */
  play(board: Board): BoardOp {
    const pieces = board.grid.placed('render').filter(({ entity }) => !isBox(entity.type));
    const places = pieces.map(({ cell: { row, col } }): Position => [row, col]);
    const anywhere = (): Position => [this.#upTo(9), this.#upTo(7)];
    const piece = () => this.#pick(places) ?? anywhere();
    const dice = this.#upTo(100);
    if (dice < 22) return { op: 'touch', at: piece() };
    if (dice < 40) {
      const pair = this.#findPair(pieces.map(({ entity }) => entity));
      if (pair) return { op: 'drag', from: places[pair[0]]!, to: places[pair[1]]! };
    }
    if (dice < 48) return { op: 'drag', from: piece(), to: anywhere() };
    if (dice < 54) return { op: 'down', finger: this.#upTo(2), at: piece() };
    if (dice < 58) return { op: 'move', finger: this.#upTo(2), at: anywhere() };
    if (dice < 64) return { op: 'up', finger: this.#upTo(2), at: this.#is(0.2) ? null : anywhere() };
    if (dice < 65) return { op: 'hold', at: piece() };
    if (dice < 66) return { op: 'release' };
    if (dice < 76) {
      const name = pieces.length > 50 && this.#is(0.6) ? 'sell' : this.#pick(BUTTONS)!;
      return { op: 'button', name, at: this.#is(0.1) ? null : piece() };
    }
    if (dice < 77) return { op: 'choose', at: piece(), pick: this.#upTo(10) };
    if (dice < 80) return { op: 'fetch' };
    if (dice < 83) return { op: 'take', slot: this.#upTo(4) };
    if (dice < 88) {
      const ready = board.orders.findIndex(({ isActive }) => isActive);
      const index = ready >= 0 ? ready : this.#upTo(8);
      return { op: 'order', index, times: 1 + this.#upTo(2), isStale: this.#is(0.2) };
    }
    if (dice < 90) return this.#goHome();
    if (dice < 91 && board.player.modules.entityPool.size < 10)
      return { op: 'gift', type: this.#pick(GIFTS)! };
    if (dice < 92) {
      const [name, most] = this.#pick(MONEY)!;
      return { op: 'money', name, amount: 1 + this.#upTo(most) };
    }
    if (dice < 94) return this.#goShopping(board);
    return { op: 'wait', seconds: this.#is(0.1) ? this.#upTo(900) : this.#pick([0.05, 0.3, 1, 2])! };
  }

  #goHome(): BoardOp {
    const dice = this.#upTo(10);
    if (dice < 1) return { op: 'piece' };
    if (dice < 2) return { op: 'begin', collection: this.#pick(Object.values(CollectionKeys))! };
    if (dice < 3) return { op: 'walk', who: this.#pick(PEOPLE)!, to: this.#pick(PLACES)! };
    return { op: 'restore', index: this.#upTo(4), times: 1 + this.#upTo(2) };
  }

  #goShopping({ player }: Board): BoardOp {
    const { dailyReward, moneyDash } = player.modules;
    const dice = this.#upTo(10);
    if (dice < 2) return dailyReward.hasReward() || this.#is(0.5) ? { op: 'claim' } : this.#comeBack();
    if (dice < 6)
      return moneyDash.isAvailable() || this.#is(0.2)
        ? { op: 'event', coins: this.#upTo(600) }
        : this.#comeBack();
    if (dice < 7) return this.#is(0.5) ? { op: 'reroll' } : this.#pay();
    return { op: 'buy', shelf: this.#pick(shelves)!, index: this.#upTo(6), times: 1 + this.#upTo(3) };
  }

  #pay(): BoardOp {
    return { op: 'pay', index: this.#upTo(12), times: 1 + this.#upTo(2) };
  }

  /** Many parts of the game need a certain level, or another day. */
  #comeBack(): BoardOp {
    return this.#is(0.4)
      ? { op: 'money', name: 'experience', amount: 200 }
      : { op: 'sleep', seconds: 3600 * (20 + this.#upTo(20)) };
  }

  /** Finds two items of the same type. */
  #findPair(entities: readonly Entity[]): readonly [number, number] | undefined {
    const pairs = entities.flatMap(({ type }, index) => {
      const twin = entities.findIndex((other, place) => place > index && other.type === type);
      return twin < 0 ? [] : [[index, twin] as const];
    });
    return this.#pick(pairs);
  }
}
