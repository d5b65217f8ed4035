import { UserItemCollection } from '#framework/user-items/UserItemCollection';
import { UserItemFactory } from '#framework/user-items/UserItemFactory';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { startingItems, userItemPatterns } from '#game/player/UserItemPatterns';

export const boardItems = { patterns: userItemPatterns, defaultItems: startingItems };

/** Creates the items of a new player, which are not saved. */
export function newItems(): UserItemManager {
  const items = new UserItemManager({
    itemCollection: new UserItemCollection({ factory: new UserItemFactory(boardItems) }),
    syncHandler: {
      fetch: async () => null,
      sync: () => {},
      onItemAdd: () => {},
      onItemChange: () => {},
      onItemDelete: () => {},
    },
  });
  for (const item of startingItems) items.add(item);
  return items;
}
