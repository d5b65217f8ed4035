import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

export const TaskPartViewState = {
  /** The item is not on the board. */
  NoActive: 0,
  /** The item is on the board. */
  PartActive: 1,
  /** All items of the order are on the board. */
  TaskActive: 2,
} as const;
export type TaskPartViewState = (typeof TaskPartViewState)[keyof typeof TaskPartViewState];

/** One of the items that an order asks for. */
export class TaskPartViewComponent extends Component {
  /** Emitted with the type of the item when the player wants to know more about it. */
  static readonly EVENT_CLICK = 'TaskPartViewComponent.EVENT_CLICK';

  entityType = '';
  /** For each state, the nodes that are visible only then. */
  looks: readonly (readonly Node[])[] = [];

  setState(state: TaskPartViewState): void {
    for (const node of this.looks.flat()) node.active = false;
    for (const node of this.looks[state] ?? []) node.active = true;
  }

  handleInfoClick(): void {
    if (this.entityType) this.node.emit(TaskPartViewComponent.EVENT_CLICK, this.entityType);
  }
}
