import type { Services } from '#core/di/Services';
import type { PresenterTable } from '#framework/presenters/Presenters';
import { UIController } from '#framework/ui/UIController';
import { boardStatistics } from '#game/analytics/boardStatistics';
import { boardEvents } from '#game/events/presenters/eventPresenters';
import { UIPresenter } from '#game/kit/presenters/UIPresenter';
import { InventoryPresenter } from '#game/merge/inventory/InventoryPresenter';
import { InventorySlotViewComponent } from '#game/merge/inventory/InventorySlotViewComponent';
import { MergeHelpPresenter } from '#game/merge/MergeHelpPresenter';
import { MergeSceneComponent } from '#game/merge/MergeSceneComponent';
import { ComponentGetter } from '#game/values/getters/NodeGetters';
import { scenePresenters } from '../scenePresenters';

/** The presenters of the board, in the order in which they start. The scene must be loaded. */
export const mergeScenePresenters = (services: Services): PresenterTable => {
  const scene = new ComponentGetter(MergeSceneComponent).get();
  const { entityState } = services.MetaGameManager.modules;
  const statistics = boardStatistics({ eventEmitter: services.EventEmitter, entityState });
  const { EventAudio, UserItemAudio, UserItem, Keyboard, ...first } = scenePresenters(
    services,
    services.MergeSceneExitHandler,
    statistics,
  );
  const { TournamentWidget, ...events } = boardEvents(services);
  return {
    ...first,
    TournamentWidget,
    EventAudio,
    UserItemAudio,
    Inventory: new InventoryPresenter({
      inventory: services.MetaGameManager.modules.inventory,
      offers: services.MetaGameManager.modules.offers,
      view: new ComponentGetter(InventorySlotViewComponent).get(),
      eventEmitter: services.EventEmitter,
      userItems: services.UserManager.getCurrentUser().items,
      buy: (product) => services.ActionManager.run('CheckApplicationPurchase', { product }),
    }),
    UI: new UIPresenter(new ComponentGetter(UIController)),
    UserItem,
    MergeHelp: new MergeHelpPresenter({
      windows: services.WindowManager,
      grid: scene.grid.node,
      orders: scene.orders.node,
      scene,
    }),
    OfferTag: services.OfferTagPresenter,
    ...events,
    Keyboard,
  };
};
