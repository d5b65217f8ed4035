import { Inject } from '#core/di/Inject';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { Amount, CountableUserItemComponent } from '#framework/ui/user-items/CountableUserItemComponent';
import type { UserItemId } from '#framework/user-items/UserItemManager';
import { itemKey } from '#framework/user-items/UserItemNames';
import { type UserItemName, UserItemSpec } from '../UserItemConfig';

/** Shows how much the player has of something. What still flies there is left out by `hold`, and brought by `add`. */
export interface ItemCounter {
  readonly node: Node;
  sync(): Promise<void>;
  hold(amount: Amount): Promise<void>;
  add(amount: Amount): Promise<void>;
  sub?(amount: Amount): Promise<void>;
  set?(amount: Amount): Promise<void>;
}

/** The counters that a scene shows, by the resource that they count. */
export type UserItemWidgets = Readonly<Partial<Record<UserItemName, CountableUserItemComponent>>>;

/** Lets the counters of a scene or a window follow what the player has. */
export class UIManagerComponent extends Component {
  widgets: UserItemWidgets = {};
  /** Counts the items that wait for their place on the board. */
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

  /** `null` for what is not counted here. */
  getUserItemComponent(item: UserItemId): ItemCounter | null {
    return item.spec === UserItemSpec.Entities ? this.storage : (this.#bound.get(itemKey(item)) ?? null);
  }

  async syncAll(): Promise<void> {
    await Promise.all([...this.#bound.values(), this.storage].map(async (counter) => counter?.sync()));
  }
}
