import { Registry } from '#core/collections/Registry';
import type { ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import { UserItemSpec } from '../configs/UserItemConfig';
import { createIconManager } from '../icons/createIconManager';
import { PayHandler } from '../tasks/PayHandler';

/** What the views of prices, rewards and counters are made with. */
export const interfaceServices = {
  IconBuilder: one(createIconManager),
  PayResources: fresh(({ UserManager }) => {
    const handler = new PayHandler(UserManager.getCurrentUser().items);
    return new Registry([
      [UserItemSpec.Resources, handler],
      [UserItemSpec.Meta, handler],
    ]);
  }),
} satisfies ServiceTable;
