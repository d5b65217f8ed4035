import type { Cell } from '../entities/Cell';
import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    size: SizeComponent;
  }
}

/**
 * The entity covers a rectangle of cells.
 * @waiting for an item that takes more than one cell
 */
export class SizeComponent extends Component {
  static readonly KEY = 'size';

  readonly rows: number;
  readonly cols: number;
  /** The top left cell; null until the entity is placed. */
  head: Cell | null = null;
  area: readonly Cell[] = [];

  constructor({ rows, cols }: { rows?: number; cols?: number } = {}) {
    super();
    this.rows = rows || 1;
    this.cols = cols || 1;
  }
}
