import { User } from '../user/User';
import { UserManager } from '../user/UserManager';
import { CountableUserItem } from '../user-items/CountableUserItem';
import { RestorableCountableUserItem } from '../user-items/RestorableCountableUserItem';
import { UserItem, type UserItemData } from '../user-items/UserItem';
import { UserItemCollection } from '../user-items/UserItemCollection';
import { UserItemFactory } from '../user-items/UserItemFactory';
import { UserItemManager } from '../user-items/UserItemManager';

const factory = new UserItemFactory({
  patterns: [
    { constructor: UserItem, patterns: ['entities', 'tags'] },
    { constructor: RestorableCountableUserItem, patterns: ['resources:energy', 'offers'] },
    { constructor: CountableUserItem, patterns: ['resources', 'adsLimit'] },
  ],
});

/** A player's items, kept in memory. */
export function playerItems(...items: readonly UserItemData[]): UserItemManager {
  const noSync = { sync() {}, onItemAdd() {}, onItemChange() {}, onItemDelete() {}, fetch: async () => [] };
  const manager = new UserItemManager({
    itemCollection: new UserItemCollection({ factory }),
    syncHandler: noSync,
  });
  for (const item of items) manager.add(item);
  return manager;
}

/** A signed-in player who has these items, but no settings. */
export function playerWith(...items: readonly UserItemData[]): UserManager {
  const userManager = new UserManager();
  userManager.setCurrentUser(new User({ items: playerItems(...items), settings: null as never }));
  return userManager;
}
