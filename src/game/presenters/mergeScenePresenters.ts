import type { Services } from '#core/di/Services';
import type { PresenterTable } from '#framework/presenters/Presenters';
import { ComponentGetter } from '../getters/NodeGetters';
import { UIManagerComponent } from '../ui/user-items/UIManagerComponent';
import { ContextPresenter } from './ContextPresenter';
import { AudioPresenter } from './sounds/AudioPresenter';
import { interfaceSounds, itemSounds } from './sounds/interfaceSounds';
import { UserItemPresenter } from './UserItemPresenter';

/** Of the board, in the order in which they begin. The scene is loaded. */
export function mergeScenePresenters(services: Services): PresenterTable {
  const { PlaySound, UserManager, WindowManager } = services;
  const userItem = new UserItemPresenter(new ComponentGetter(UIManagerComponent).get());
  return {
    Context: new ContextPresenter(),
    EventAudio: new AudioPresenter({
      playSound: PlaySound,
      events: interfaceSounds({
        windowManager: WindowManager,
        windowEvents: services.WindowEventEmitter,
        userItems: userItem,
      }),
    }),
    UserItemAudio: new AudioPresenter({
      playSound: PlaySound,
      events: itemSounds(UserManager.getCurrentUser().items),
    }),
    UserItem: userItem,
  };
}
