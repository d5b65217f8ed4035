import type { ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import { scenes } from '#engine/scenes/scenes';
import { ScrollViewControllerComponent } from '#framework/ui/ScrollViewControllerComponent';
import { CollectionKeys } from '#game/house/tasks/AdventureTask';
import { TaskMarkIndicatorStrategy } from '#game/house/tasks/TaskMarkIndicatorStrategy';
import { TasksIndicatorStrategy } from '#game/house/tasks/TasksIndicatorStrategy';
import { createPayHandlers } from '#game/house/tasks/UserItemPayHandler';
import { rewardEffects } from '#game/kit/effects/rewardEffects';
import { RewardVFXDecorator } from '#game/kit/effects/RewardVFXDecorator';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { WindowEventEmitter } from '#game/kit/windows/WindowEventEmitter';
import { createIconManager } from '#game/player/icons/createIconManager';
import { sellsGoods } from '#game/player/sellsGoods';
import { createPlaySound } from '#game/player/sounds/PlaySound';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import { OfferTagPresenter } from '#game/shop/tags/OfferTagPresenter';
import { offerTagStrategies } from '#game/shop/tags/offerTagStrategies';
import { OfferWidgetPresenter } from '#game/shop/widgets/OfferWidgetPresenter';
import { widgetOffers } from '#game/shop/widgets/widgetOffers';

/** Icons, indicators, sounds and effects of the interface. */
export const interfaceServices = {
  IconBuilder: one(createIconManager),
  IndicatorStrategies: one((services) => {
    const taskMark = (collectionKey: CollectionKeys) => () =>
      new TaskMarkIndicatorStrategy({
        tasks: services.MetaGameManager.modules.tasks,
        payResources: services.PayResources,
        collectionKey,
      });
    return {
      tasks: () => {
        const scene = scenes.current;
        return new TasksIndicatorStrategy({
          tasks: services.MetaGameManager.modules.tasks,
          coins: services.UserManager.getCurrentUser().items.get(UserItemSpec.Resources, UserItemName.Coin),
          userItems: currentPresenter('UserItem'),
          // The card of the task is the first one in the list of orders.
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
  WindowEventEmitter: one(({ WindowManager }) => new WindowEventEmitter(WindowManager)),
  OfferTagPresenter: one(
    ({ MetaGameManager, UserManager, WindowManager }) =>
      new OfferTagPresenter({
        offersGetter: { get: () => MetaGameManager.modules.updatableOffers },
        canBuy: () => sellsGoods(UserManager.getCurrentUser().items),
        windowManager: WindowManager,
        strategies: offerTagStrategies,
      }),
  ),
  OfferWidgetPresenter: one(
    ({ MetaGameManager, UserManager }) =>
      new OfferWidgetPresenter({
        userManager: UserManager,
        offersGetter: { get: () => MetaGameManager.modules.offers },
        widgetOffers: widgetOffers({ get: () => MetaGameManager.modules.moneyDash }),
      }),
  ),
} satisfies ServiceTable;
