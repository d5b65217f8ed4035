import type { ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import { scenes } from '#engine/scenes/scenes';
import { UserItemName, UserItemSpec } from '../configs/UserItemConfig';
import { ScrollViewControllerComponent } from '#framework/ui/ScrollViewControllerComponent';
import { createIconManager } from '../icons/createIconManager';
import { currentPresenter } from '../presenters/currentPresenter';
import { OfferTagPresenter } from '../presenters/offers/OfferTagPresenter';
import { offerTagStrategies } from '../presenters/offers/offerTagStrategies';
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
  OfferTagPresenter: one(
    ({ MetaGameManager, WindowManager }) =>
      new OfferTagPresenter({
        offersGetter: { get: () => MetaGameManager.modules.updatableOffers },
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
