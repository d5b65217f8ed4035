import type { Cell } from '../../entities/Cell';
import type { InputData } from '../../input/InputData';
import type { Spot } from '../../entities/Spot';

/** An item on its way over the board. */
export interface DragData extends Omit<Spot, 'cell'> {
  startCell: Cell;
  /** The cell under the finger, or the last one that was. */
  cell?: Cell;
  /** Of the finger; a play without a screen has none. */
  position?: InputData['position'];
}

/** Watches drags, and may find a use for an item that is dropped. */
export class DragHandler {
  /**
   * True when the handler takes the item: it then asks a system to see to it, for the item stands in no cell
   * any more.
   */
  onDrop(_data: DragData): boolean {
    return false;
  }

  onDrag(_data: DragData): void {}
  onDragStart(_data: DragData): void {}
  onDragEnter(_data: DragData): void {}
  onDragLeave(_data: DragData): void {}
  /** After the drop, whoever took the item. */
  onDragEnd(_data: DragData): void {}
}
