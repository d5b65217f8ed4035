import type { ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import { scenes } from '#engine/scenes/scenes';
import { MetaModuleGetter } from '#framework/meta-game/MetaModuleGetter';
import { UserItemName, UserItemSpec } from '../configs/UserItemConfig';
import { ScrollViewControllerComponent } from '#framework/ui/ScrollViewControllerComponent';
import { createIconManager } from '../icons/createIconManager';
import { currentPresenter } from '../presenters/currentPresenter';
import { OfferWidgetPresenter } from '../presenters/offers/OfferWidgetPresenter';
import { widgetOffers } from '../presenters/offers/widgetOffers';
import { createPlaySound } from '../presenters/sounds/PlaySound';
import { CollectionKeys } from '../tasks/AdventureTask';
import { createPayHandlers } from '../tasks/PayHandler';
import { rewardEffects } from '../ui/effects/rewardEffects';
import { RewardVFXDecorator } from '../ui/effects/RewardVFXDecorator';
import { TaskMarkIndicatorStrategy } from '../ui/indicators/TaskMarkIndicatorStrategy';
import { TasksIndicatorStrategy } from '../ui/indicators/TasksIndicatorStrategy';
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
      tasks: () => {
        const scene = scenes.current;
        return new TasksIndicatorStrategy({
          tasks: new MetaModuleGetter(services.MetaGameManager, 'tasks', COMMON_META_GAME).get(),
          coins: services.UserManager.getCurrentUser().items.get(UserItemSpec.Resources, UserItemName.Coin),
          userItems: currentPresenter('UserItem'),
          // The task stands first among the orders.
          onShow: () => scene.findComponent(ScrollViewControllerComponent)?.scrollTo(),
        });
      },
      'task-mark': taskMark(CollectionKeys.Base),
      'task-mark-special': taskMark(CollectionKeys.Delivery),
    };
  }),
  PayResources: fresh(({ UserManager }) => createPayHandlers(UserManager.getCurrentUser().items)),
  PlaySound: one(({ AudioManager, UserManager }) =>
    createPlaySound({ audioManager: AudioManager, userManager: UserManager }),
  ),
  RewardVFXDecorator: one(() => new RewardVFXDecorator(rewardEffects)),
  WindowEventEmitter: one(
    ({ WindowManager }) => new WindowEventEmitter(WindowManager, Object.values(WindowButtonEvent)),
  ),
  OfferWidgetPresenter: one((services) => {
    const module = <Key extends 'offers' | 'moneyDash'>(key: Key) =>
      new MetaModuleGetter(services.MetaGameManager, key, COMMON_META_GAME);
    return new OfferWidgetPresenter({
      userManager: services.UserManager,
      offersGetter: module('offers'),
      widgetOffers: widgetOffers(module('moneyDash')),
    });
  }),
} satisfies ServiceTable;
