import { Registry } from '#core/collections/Registry';
import type { ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import { MetaModuleGetter } from '#framework/meta-game/MetaModuleGetter';
import { UserItemSpec } from '../configs/UserItemConfig';
import { createIconManager } from '../icons/createIconManager';
import { createPlaySound } from '../presenters/sounds/PlaySound';
import { CollectionKeys } from '../tasks/AdventureTask';
import { PayHandler } from '../tasks/PayHandler';
import { rewardEffects } from '../ui/effects/rewardEffects';
import { RewardVFXDecorator } from '../ui/effects/RewardVFXDecorator';
import { TaskMarkIndicatorStrategy } from '../ui/indicators/TaskMarkIndicatorStrategy';
import { WindowEventEmitter } from '../windows/stack/WindowEventEmitter';
import { WindowButtonEvent } from '../windows/WindowButtonEvent';
import { COMMON_META_GAME } from './metaGameServices';

/** What the interface shows of the player, and lets be heard. */
export const interfaceServices = {
  IconBuilder: one(createIconManager),
  IndicatorStrategies: one((services) => {
    const taskMark = (collectionKey: CollectionKeys) => () =>
      new TaskMarkIndicatorStrategy({
        tasks: new MetaModuleGetter(services.MetaGameManager, 'tasks', COMMON_META_GAME).get(),
        payResources: services.PayResources,
        collectionKey,
      });
    return {
      'task-mark': taskMark(CollectionKeys.Base),
      'task-mark-special': taskMark(CollectionKeys.Delivery),
    };
  }),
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
  RewardVFXDecorator: one(() => new RewardVFXDecorator(rewardEffects)),
  WindowEventEmitter: one(
    ({ WindowManager }) => new WindowEventEmitter(WindowManager, Object.values(WindowButtonEvent)),
  ),
} satisfies ServiceTable;
