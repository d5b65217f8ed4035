import { Inject } from '#core/di/Inject';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { Amount, CountableUserItemComponent } from '#framework/ui/user-items/CountableUserItemComponent';
import type { UserItemId } from '#framework/user-items/UserItemManager';
import { itemKey } from '#framework/user-items/UserItemNames';
import { type UserItemName, UserItemSpec } from '../UserItemConfig';

/**
 * Shows how much the player has of an item. `hold` leaves out an amount that is still flying to the counter, and `add`
 * adds it.
 */
export interface ItemCounter {
  readonly node: Node;
  sync(): Promise<void>;
  hold(amount: Amount): Promise<void>;
  add(amount: Amount): Promise<void>;
  sub?(amount: Amount): Promise<void>;
  set?(amount: Amount): Promise<void>;
}

/** The counters of a scene, by the resource that they show. */
export type UserItemWidgets = Readonly<Partial<Record<UserItemName, CountableUserItemComponent>>>;

/** Updates the counters of a scene or a window when the player's items change. */
export class UIManagerComponent extends Component {
  widgets: UserItemWidgets = {};
  /** Shows the number of items that are waiting in the storage of the board. */
  storage: ItemCounter | null = null;
  readonly #bound = new Map<string, CountableUserItemComponent>();

  override onLoad(): void {
    const { items } = Inject(this, 'UserManager').getCurrentUser();
    for (const [name, widget] of Object.entries(this.widgets)) {
      const item = items.get(UserItemSpec.Resources, name);
      if (!item) continue;
      widget.setItem(item);
      this.#bound.set(itemKey(item), widget);
    }
  }

  /** Returns `null` if this scene or window has no counter for the item. */
  getUserItemComponent(item: UserItemId): ItemCounter | null {
    return item.spec === UserItemSpec.Entities ? this.storage : (this.#bound.get(itemKey(item)) ?? null);
  }

  async syncAll(): Promise<void> {
    await Promise.all([...this.#bound.values(), this.storage].map(async (counter) => counter?.sync()));
  }
}
