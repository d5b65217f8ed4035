import type { Cell } from '../../entities/Cell';
import type { Spot } from '../../entities/Spot';
import type { InputData } from '../../input/InputData';

/** An item that is being dragged. */
export interface DragData extends Omit<Spot, 'cell'> {
  startCell: Cell;
  /** The cell under the finger, or the last one before the finger left the grid. */
  cell?: Cell;
  /** The position of the finger. There is none without a screen. */
  position?: InputData['position'];
}

/** Reacts to drags, and may handle the drop of an item. */
export class DragHandler {
  /**
   * Returns whether the handler takes the item. The item is in no cell any more, so the handler must request a
   * system that deals with it.
   */
  onDrop(_data: DragData): boolean {
    return false;
  }

  onDrag(_data: DragData): void {}
  onDragStart(_data: DragData): void {}
  onDragEnter(_data: DragData): void {}
  onDragLeave(_data: DragData): void {}
  /** Called after the drop, no matter which handler has taken the item. */
  onDragEnd(_data: DragData): void {}
}
