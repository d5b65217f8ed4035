import type { Cell } from '../entities/Cell';
import { Component } from '../entities/Component';
import type { Entity } from '../entities/Entity';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    selectionState: SelectionStateComponent;
  }
}

/** The selected item; an empty record when nothing is selected. */
export interface Selection {
  source?: symbol;
  cell?: Cell;
  entity?: Entity;
}

/** Keeps the selection between the runs of the pipeline. */
export class SelectionStateComponent extends Component {
  static readonly KEY = 'selectionState';

  #current: Selection | null = null;
  #lastCellId: string | null = null;
  #isNewCell = false;

  get currentState(): Selection | null {
    return this.#current;
  }

  set currentState(selection: Selection | null) {
    this.#current = selection;
    if (!selection?.cell) return;
    this.#isNewCell = selection.cell.id !== this.#lastCellId;
    this.#lastCellId = selection.cell.id;
  }

  /** Whether the last two selections were of different cells. */
  get isNewCell(): boolean {
    return this.#isNewCell;
  }
}
