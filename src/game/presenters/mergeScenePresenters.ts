import type { Services } from '#core/di/Services';
import type { PresenterTable } from '#framework/presenters/Presenters';
import { UIController } from '#framework/ui/UIController';
import { ComponentGetter } from '../getters/NodeGetters';
import { boardEvents } from './events/eventPresenters';
import { scenePresenters } from './scenePresenters';
import { UIPresenter } from './UIPresenter';

/** Of the board, in the order in which they begin. The scene is loaded. */
export const mergeScenePresenters = (services: Services): PresenterTable => ({
  ...scenePresenters(services, services.MergeSceneExitHandler),
  UI: new UIPresenter(new ComponentGetter(UIController)),
  ...boardEvents(services),
});
