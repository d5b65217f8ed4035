import type { Cell } from '#board/entities/Cell';
import type { Task } from '#board/tasks/Task';
import { UserItemName } from '#game/configs/UserItemConfig';
import { getEntityInfo } from '#game/merge/getEntityInfo';
import type { Board } from '#game/merge/memory/Board';
import type { MemoryPlayer } from '#game/merge/memory/MemoryPlayer';
import type { Piece } from './Hand';
import { amountOf } from './House';

/** The board as a player takes it in at a glance. */
export class Sight {
  readonly board: Board;
  /** All but the boxes. */
  readonly pieces: readonly Piece[];
  readonly byType: ReadonlyMap<string, readonly Piece[]>;
  /** The types there are of each family. */
  readonly families: ReadonlyMap<string, readonly string[]>;
  readonly emptyCells: readonly Cell[];
  readonly orders: readonly Task[];

  constructor(board: Board) {
    const pieces: Piece[] = [];
    const byType = new Map<string, Piece[]>();
    const families = new Map<string, string[]>();
    const emptyCells: Cell[] = [];
    for (const cell of board.grid.cells.flat()) {
      const entity = cell?.getEntity();
      if (cell && !entity) emptyCells.push(cell);
      if (!cell || !entity || isBox(entity)) continue;
      const piece = { cell, entity, type: entity.type };
      pieces.push(piece);
      const same = byType.get(entity.type);
      if (same) {
        same.push(piece);
        continue;
      }
      byType.set(entity.type, [piece]);
      const line = lineOf(entity.type);
      families.set(line, [...(families.get(line) ?? []), entity.type]);
    }
    this.board = board;
    this.pieces = pieces;
    this.byType = byType;
    this.families = families;
    this.emptyCells = emptyCells;
    this.orders = board.orders;
  }

  get player(): MemoryPlayer {
    return this.board.player;
  }

  /** Differs after most moves that had an effect. */
  get outline(): string {
    const { pieces, emptyCells, player } = this;
    return [
      pieces.length,
      emptyCells.length,
      player.entityPool.size,
      player.inventory.getInventoryEntities().length,
      amountOf(player, UserItemName.Energy),
      amountOf(player, UserItemName.Coin),
    ].join();
  }

  /** Those that can be handed in. */
  ready(type: string): readonly Piece[] {
    return this.byType.get(type)?.filter(({ entity }) => entity.hasEnabledComponent('taskPart')) ?? [];
  }

  boxesAround({ row, col }: Cell): number {
    const isBeside = (rows: number, cols: number) => {
      const entity = this.board.item(row + rows, col + cols);
      return entity !== null && isBox(entity) ? 1 : 0;
    };
    return isBeside(0, 1) + isBeside(1, 0) + isBeside(0, -1) + isBeside(-1, 0);
  }
}

const isBox = ({ type }: { type: string }) => lineOf(type) === 'box';

export const lineOf = (type: string): string => getEntityInfo(type)?.line ?? type;
export const levelOf = (type: string): number => getEntityInfo(type)?.lineNumber ?? 1;
export const lockOf = ({ entity }: Piece): string | null => entity.getEnabledComponent('lock')?.type ?? null;
