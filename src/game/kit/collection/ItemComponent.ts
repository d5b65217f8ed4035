import { Component } from '#engine/nodes/Component';

/** Shows one item of a list. It belongs to the node that was created for this item. */
export class ItemComponent<Item = unknown> extends Component {
  /** Emitted on the node when the player has chosen this item. */
  static readonly EVENT_SELECT = 'EVENT_SELECT';

  bind(_item: Item): void {}

  /** Called when the item is removed. `bind` may follow with another one. */
  unbind(): void {}
}
