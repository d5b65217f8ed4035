import { Component } from '#engine/nodes/Component';

/** Shows one item of a list, on the node that was built for it. */
export class ItemComponent<Item = unknown> extends Component {
  /** On the node: the player has picked this item. */
  static readonly EVENT_SELECT = 'EVENT_SELECT';

  bind(_item: Item): void {}

  /** Another item may follow, or none. */
  unbind(): void {}
}
