import { UserItemName } from '#game/configs/UserItemConfig';
import type { Board } from '#game/merge/memory/Board';
import type { Store } from '#game/merge/memory/MemoryModules';
import type { Diary } from './Diary';
import { findLosses } from './findLosses';
import { habits, type Move } from './habits';
import { Hand } from './Hand';
import { amountOf, House } from './House';
import { openBoard } from './openBoard';
import { Referee } from './Referee';
import { Sight } from './Sight';
import { Wishes } from './Wishes';

/** With a move a second, a visit takes about ten minutes. */
const MOVES_PER_VISIT = 500;
/** Now and then the game is closed and opened again in the middle of play. */
const MOVES_PER_LOAD = 100;
/** A generator is worth waiting for, so many times five seconds. */
const PATIENCE = 12;

export interface PlayerOptions {
  /** Errors that the game tells of. */
  complaints: readonly string[];
  diary: Diary;
}

/** Plays as a person would, through the same inputs, and spends the coins on the house. */
export class Player {
  readonly #options: PlayerOptions;
  readonly #store: Store = new Map();
  readonly #house = new House();
  /** The moves since the board last looked different: trying them again would come to nothing. */
  readonly #tried = new Set<string>();
  #outline = '';

  constructor(options: PlayerOptions) {
    this.#options = options;
  }

  /** Plays until there is nothing left to do, or no more time. */
  async visit(): Promise<void> {
    let { board, hand } = await this.#open();
    let pauses = 0;
    for (let moves = 1; moves < MOVES_PER_VISIT && pauses < PATIENCE; moves++) {
      await hand.wait(1);
      const move = this.#choose(board);
      if (move) {
        await this.#play(move, hand);
        if (moves % MOVES_PER_LOAD === 0) {
          // A load looks at the clocks of the board, too.
          await hand.wait(0);
          ({ board, hand } = await this.#reopen(board));
        }
      } else if (!this.#house.restore(board.player)) {
        if (amountOf(board.player, UserItemName.Energy) === 0) break;
        pauses++;
        this.#tried.clear();
        await hand.wait(5);
      }
    }
    this.#options.diary.end({ board, isIdle: pauses === PATIENCE, house: this.#house });
    board.leave();
  }

  async #open() {
    const board = await openBoard(this.#store, this.#house);
    this.#options.diary.follow(board);
    return { board, hand: new Hand(board, new Referee(board, this.#options.complaints)) };
  }

  async #reopen(board: Board) {
    board.leave();
    const opened = await this.#open();
    const losses = findLosses(board, opened.board);
    if (losses.length > 0) throw new Error(`Not the board that was saved: ${losses.join('; ')}`);
    return opened;
  }

  #choose(board: Board): Move | null {
    const sight = new Sight(board);
    const wishes = new Wishes(sight);
    if (sight.outline !== this.#outline) this.#tried.clear();
    this.#outline = sight.outline;
    for (const habit of habits)
      for (const move of habit(sight, wishes)) {
        if (this.#tried.has(nameOf(move))) continue;
        this.#tried.add(nameOf(move));
        return move;
      }
    return null;
  }

  async #play(move: Move, hand: Hand): Promise<void> {
    this.#options.diary.noteMove(move.verb);
    try {
      await move.play(hand);
    } catch (error) {
      throw new Error(`It went wrong at this move: ${nameOf(move)}`, { cause: error });
    }
  }
}

const nameOf = ({ verb, what }: Move): string => `${verb} ${what}`;
