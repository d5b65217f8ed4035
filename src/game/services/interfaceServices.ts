import { Registry } from '#core/collections/Registry';
import type { ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import { UserItemSpec } from '../configs/UserItemConfig';
import { createIconManager } from '../icons/createIconManager';
import { createPlaySound } from '../presenters/sounds/PlaySound';
import { PayHandler } from '../tasks/PayHandler';
import { WindowEventEmitter } from '../windows/stack/WindowEventEmitter';
import { WindowButtonEvent } from '../windows/WindowButtonEvent';

/** What the interface shows of the player, and lets be heard. */
export const interfaceServices = {
  IconBuilder: one(createIconManager),
  PayResources: fresh(({ UserManager }) => {
    const handler = new PayHandler(UserManager.getCurrentUser().items);
    return new Registry([
      [UserItemSpec.Resources, handler],
      [UserItemSpec.Meta, handler],
    ]);
  }),
  PlaySound: one(({ AudioManager, UserManager }) =>
    createPlaySound({ audioManager: AudioManager, userManager: UserManager }),
  ),
  WindowEventEmitter: one(
    ({ WindowManager }) => new WindowEventEmitter(WindowManager, Object.values(WindowButtonEvent)),
  ),
} satisfies ServiceTable;
