import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

export const TaskPartViewState = {
  /** The board lacks it. */
  NoActive: 0,
  /** It lies on the board. */
  PartActive: 1,
  /** So do all others of the order. */
  TaskActive: 2,
} as const;
export type TaskPartViewState = (typeof TaskPartViewState)[keyof typeof TaskPartViewState];

/** One of the items that an order asks for. */
export class TaskPartViewComponent extends Component {
  /** The player asks about the item; with its type. */
  static readonly EVENT_CLICK = 'TaskPartViewComponent.EVENT_CLICK';

  entityType = '';
  /** By state, what is shown in it alone. */
  looks: readonly (readonly Node[])[] = [];

  setState(state: TaskPartViewState): void {
    for (const node of this.looks.flat()) node.active = false;
    for (const node of this.looks[state] ?? []) node.active = true;
  }

  handleInfoClick(): void {
    if (this.entityType) this.node.emit(TaskPartViewComponent.EVENT_CLICK, this.entityType);
  }
}
