import { EventListener } from '#core/events/EventListener';
import { Component } from '#engine/nodes/Component';
import { inBackground } from '../../inBackground';
import { UserItem } from '../../user-items/UserItem';

/** Shows one of the player's items. */
export abstract class UserItemComponent extends EventListener(Component) {
  /**
   * Whether it follows every change. Otherwise other code calls `sync`, for example when a reward has
   * arrived.
   */
  autoSync = false;
  protected item: UserItem | null = null;

  setItem(item: UserItem): void {
    if (this.item) this.stopListen(this.item);
    this.item = item;
    inBackground(this.sync());
    if (this.autoSync) this.listenTo(item, UserItem.EVENT_CHANGE_MODEL, () => this.follow());
  }

  /** Shows the item as it is now. */
  abstract sync(): Promise<void>;

  /** Called when the item has changed. */
  protected follow(): Promise<void> {
    return this.sync();
  }
}
