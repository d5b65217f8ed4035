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
 * One visit to a board without a screen: it sends what the screen would send. Every action answers whether the
 * board accepted it; await each, so that the board comes to rest in between.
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

  /** The orders on offer. */
  get orders(): readonly Task[] {
    return this.player.modules.orders.getCollection().getAvailableTasks();
  }

  item(row: number, col: number): Entity | null {
    return this.grid.getCell(row, col)?.getEntity() ?? null;
  }

  /** The first touch of an item selects it, the next ones tap it. There is nothing to feel in an empty cell. */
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
    // Animations may lock the board meanwhile, but every drag comes to its end.
    return this.input(Input.TYPE_DROP, data, true);
  }

  handIn(order: Task): Promise<boolean> {
    return this.input(TaskInputHandler.INPUT_TYPE, { task: order });
  }

  /** Any other input. Buttons beside the board send no data: they mean the item that was touched before. */
  async input(type: InputType, data: InputData = {}, force = false): Promise<boolean> {
    return this.game.input(new Input({ type, data }), force);
  }

  /** The clock is the one that `time.setNow` sets. */
  async wait(seconds: number): Promise<void> {
    time.setNow(time.now() + seconds * 1000);
    this.game.tick();
  }

  /** All is stored by then; the next visit begins with a new board. */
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
