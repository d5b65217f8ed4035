import { type UserItemId, UserItemManager } from '../../user-items/UserItemManager';

const EVENTS = [UserItemManager.EVENT_ADD, UserItemManager.EVENT_CHANGE, UserItemManager.EVENT_DELETE];

/** Calls back whenever one of these items is added, changed or removed. `items.remove(null, null, owner)` ends this. */
export function watchItems(
  items: UserItemManager,
  listener: (item: UserItemId) => void,
  owner: object,
): void {
  for (const event of EVENTS) items.on(event, listener, owner);
}
