import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    tap: TapComponent;
    hold: HoldComponent;
    selection: SelectionComponent;
    drag: DragComponent;
    moveOnDrop: MoveOnDropComponent;
    inventoryItem: InventoryItemComponent;
    undoSaleOnTap: UndoSaleOnTapComponent;
  }
}

// Each of these components allows the player one kind of interaction with its entity.

export class TapComponent extends Component {
  static readonly KEY = 'tap';
}

export class HoldComponent extends Component {
  static readonly KEY = 'hold';
}

export class SelectionComponent extends Component {
  static readonly KEY = 'selection';
}

export class DragComponent extends Component {
  static readonly KEY = 'drag';
}

/** The entity moves to the cell that it is dropped on. Without this component it returns to its own cell. */
export class MoveOnDropComponent extends Component {
  static readonly KEY = 'moveOnDrop';
}

export class InventoryItemComponent extends Component {
  static readonly KEY = 'inventoryItem';
}

export class UndoSaleOnTapComponent extends Component {
  static readonly KEY = 'undoSaleOnTap';
}
