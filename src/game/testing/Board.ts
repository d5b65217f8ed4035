import type { Cell } from '#board/entities/Cell';
import type { Entity } from '#board/entities/Entity';
import type { Grid } from '#board/entities/Grid';
import { Input, type InputType } from '#board/input/Input';
import type { InputData } from '#board/input/InputData';
import { TaskInputHandler } from '#board/systems/task-system/TaskInputHandler';
import type { Task } from '#board/tasks/Task';
import type { Autosave } from '#framework/storage/Autosave';
import type { MergeGame } from '#game/merge/MergeGame';
import { time } from '#system/time';
import type { MemoryPlayer } from './MemoryPlayer';

export type Position = readonly [row: number, col: number];

export interface BoardOptions {
  game: MergeGame;
  player: MemoryPlayer;
  autosave: Autosave;
}

/**
 * One visit to a board without a screen. Its methods send the input that the screen would send, and resolve with
 * whether the board has accepted it. Each call must be awaited, so that the board can finish its work.
 */
export class Board {
  readonly game: MergeGame;
  readonly player: MemoryPlayer;
  readonly #autosave: Autosave;

  constructor({ game, player, autosave }: BoardOptions) {
    this.game = game;
    this.player = player;
    this.#autosave = autosave;
  }

  get grid(): Grid {
    return this.game.world.getComponent('tiles')!.grid;
  }

  /** The orders that the player can complete. */
  get orders(): readonly Task[] {
    return this.player.modules.orders.getCollection().getAvailableTasks();
  }

  item(row: number, col: number): Entity | null {
    return this.grid.getCell(row, col)?.getEntity() ?? null;
  }

  /** The first touch of an item selects it, and further ones tap it. A touch of an empty cell returns false. */
  async touch(row: number, col: number): Promise<boolean> {
    const { grid } = this;
    const cell = this.#cell(row, col);
    const entity = cell.getEntity();
    return entity !== null && this.input(Input.TYPE_RAW, { grid, cell, entity });
  }

  async drag(from: Position, to: Position): Promise<boolean> {
    const { grid } = this;
    const startCell = this.#cell(...from);
    const entity = startCell.getEntity();
    if (!entity) return false;
    const data = { grid, startCell, cell: this.#cell(...to), entity };
    await this.input(Input.TYPE_DRAG_START, data);
    await this.input(Input.TYPE_DRAG, data);
    // The board may be locked by an animation, but a drag must always end.
    return this.input(Input.TYPE_DROP, data, true);
  }

  handIn(order: Task): Promise<boolean> {
    return this.input(TaskInputHandler.INPUT_TYPE, { task: order });
  }

  /** Sends any other input. Buttons beside the board send no data, since they refer to the selected item. */
  async input(type: InputType, data: InputData = {}, force = false): Promise<boolean> {
    return this.game.input(new Input({ type, data }), force);
  }

  /** Moves the clock of `time.setNow` forward, and updates the board. */
  async wait(seconds: number): Promise<void> {
    time.setNow(time.now() + seconds * 1000);
    this.game.tick();
  }

  /** Saves everything and ends the visit. The next visit needs a new board. */
  async leave(): Promise<void> {
    this.game.leave();
    await this.#autosave.save();
    await this.player.leave();
  }

  #cell(row: number, col: number): Cell {
    const cell = this.grid.getCell(row, col);
    if (!cell) throw new Error(`No such cell: ${row}:${col}`);
    return cell;
  }
}
