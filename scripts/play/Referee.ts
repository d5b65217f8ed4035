import type { Entity } from '#board/entities/Entity';
import type { PartCounts } from '#board/tasks/Task';
import type { Board } from '#game/testing/Board';
import { settle } from './settle';

/** More steps than any animation on the board needs. */
const PATIENCE = 1000;

/** Checks the rules of the board after every move: no item is lost or duplicated, and the game continues. */
export class Referee {
  readonly #board: Board;
  readonly #complaints: readonly string[];
  #placed = new Set<Entity>();
  /** The ids of items in the inventory and in the storage. */
  #stored = new Set<string>();

  /** `complaints` are the errors that the board has reported. */
  constructor(board: Board, complaints: readonly string[]) {
    this.#board = board;
    this.#complaints = complaints;
    this.#look();
  }

  /** Must be called after each input. `given` contains the items that the player has given away. */
  async check(given: PartCounts = {}): Promise<void> {
    const [placed, stored] = [this.#placed, this.#stored];
    await this.lookAnew();
    const gone = [...placed].filter((entity) => !this.#placed.has(entity) && !this.#stored.has(entity.id));
    const come = [...this.#placed].filter((entity) => !placed.has(entity) && !stored.has(entity.id));
    if (gone.length + come.length > 0) settle({ before: placed, gone, come, given });
    const arrived = new Set([...this.#placed].map(({ id }) => id));
    for (const id of stored)
      if (!this.#stored.has(id) && !arrived.has(id))
        throw new Error('An item is lost on its way to the board');
  }

  /** Checks the board, but does not compare the items. */
  async lookAnew(): Promise<void> {
    await this.#awaitRest();
    if (this.#complaints.length > 0) throw new Error(`The board complains: ${this.#complaints.join('; ')}`);
    this.#look();
  }

  async #awaitRest(): Promise<void> {
    const { game } = this.#board;
    const isFree = () => game.isStandby() && game.world.getComponent('input')?.enable === true;
    for (let step = 0; !isFree(); step++) {
      if (step > PATIENCE) throw new Error('The board takes no more input');
      await Promise.resolve();
    }
  }

  #look(): void {
    const { grid, player } = this.#board;
    this.#stored = new Set(
      [...player.storedItems, ...player.modules.entityPool.getEntities()].map(({ id }) => id),
    );
    this.#placed = new Set();
    const ids = new Set(this.#stored);
    for (const cell of grid.cells.flat()) {
      const entity = cell?.getEntity();
      if (!entity) continue;
      if (ids.has(entity.id)) throw new Error(`An item is there twice: ${entity.type}`);
      ids.add(entity.id);
      this.#placed.add(entity);
    }
  }
}
