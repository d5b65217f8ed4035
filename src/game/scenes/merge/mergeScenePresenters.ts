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
  const { Keyboard, ...shared } = scenePresenters(services, services.MergeSceneExitHandler, statistics);
  return {
    ...shared,
    Inventory: new InventoryPresenter({
      inventory: services.MetaGameManager.modules.inventory,
      offers: services.MetaGameManager.modules.offers,
      view: new ComponentGetter(InventorySlotViewComponent).get(),
      eventEmitter: services.EventEmitter,
      userItems: services.UserManager.getCurrentUser().items,
      buy: (product) => services.ActionManager.run('CheckApplicationPurchase', { product }),
    }),
    MergeHelp: new MergeHelpPresenter({ windows: services.WindowManager, grid: scene.grid.node, scene }),
    UI: new UIPresenter(new ComponentGetter(UIController)),
    OfferTag: services.OfferTagPresenter,
    ...boardEvents(services),
    Keyboard,
  };
};
