import type { Cell } from '#board/entities/Cell';
import type { Entity } from '#board/entities/Entity';
import type { InputType } from '#board/input/Input';
import type { InputData } from '#board/input/InputData';
import type { PartCounts, Task } from '#board/tasks/Task';
import { OrderKeys } from '#game/merge/orders/orderFiles';
import type { Board } from '#game/testing/Board';
import type { Referee } from './Referee';

/** A cell and its item. */
export interface Piece {
  readonly cell: Cell;
  readonly entity: Entity;
  readonly type: string;
}

/** Does what a finger can do on the board and on the buttons around it. The referee checks each move. */
export class Hand {
  readonly #board: Board;
  readonly #referee: Referee;

  constructor(board: Board, referee: Referee) {
    this.#board = board;
    this.#referee = referee;
  }

  async drag({ cell: { row, col } }: Piece, to: Cell, given?: PartCounts): Promise<void> {
    await this.#board.drag([row, col], [to.row, to.col]);
    await this.#referee.check(given);
  }

  async handIn(order: Task): Promise<void> {
    await this.#board.handIn(order);
    // An order for the piece of a story also converts all other items for it into coins, so the items cannot be
    // compared.
    if (order.type === String(OrderKeys.Meta)) await this.#referee.lookAnew();
    else await this.#referee.check(order.parts);
  }

  /** Touches the item. If it was not selected, a second touch is necessary for a tap. */
  async tap(piece: Piece, given?: PartCounts): Promise<void> {
    await this.#select(piece);
    await this.#touch(piece, given);
  }

  /** Presses a button for the selected item. */
  async press(piece: Piece, button: InputType, given?: PartCounts): Promise<void> {
    await this.#select(piece);
    await this.pressBeside(button, { grid: this.#board.grid, cell: piece.cell, entity: piece.entity }, given);
  }

  /** Presses any other button. */
  async pressBeside(button: InputType, data: InputData, given?: PartCounts): Promise<void> {
    await this.#board.input(button, data);
    await this.#referee.check(given);
  }

  async wait(seconds: number): Promise<void> {
    await this.#board.wait(seconds);
    await this.#referee.check();
  }

  async #select(piece: Piece): Promise<void> {
    const input = this.#board.game.world.getComponent('input');
    if (input?.isHandled || input?.currentInput?.data.cell !== piece.cell) await this.#touch(piece);
  }

  async #touch({ cell: { row, col } }: Piece, given?: PartCounts): Promise<void> {
    await this.#board.touch(row, col);
    await this.#referee.check(given);
  }
}
