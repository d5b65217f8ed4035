import { Inject } from '#core/di/Inject';
import { Component } from '#engine/nodes/Component';
import type { CountableUserItemComponent } from '#framework/ui/user-items/CountableUserItemComponent';
import type { UserItemId } from '#framework/user-items/UserItemManager';
import { itemKey } from '#framework/user-items/UserItemNames';
import { type UserItemName, UserItemSpec } from '../UserItemConfig';

/** The counters that a scene shows, by the resource that they count. */
export type UserItemWidgets = Readonly<Partial<Record<UserItemName, CountableUserItemComponent>>>;

/** Lets a scene's counters follow what the player has. */
export class UIManagerComponent extends Component {
  widgets: UserItemWidgets = {};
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

  /** `null` for what the scene does not count. */
  getUserItemComponent(item: UserItemId): CountableUserItemComponent | null {
    return this.#bound.get(itemKey(item)) ?? null;
  }

  async syncAll(): Promise<void> {
    await Promise.all([...this.#bound.values()].map((widget) => widget.sync()));
  }
}
