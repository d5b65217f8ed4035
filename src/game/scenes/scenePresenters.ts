import type { Services } from '#core/di/Services';
import type { Handler } from '#framework/actions/ActionHandler';
import type { PresenterTable } from '#framework/presenters/Presenters';
import { KeyboardControllerComponent } from '#framework/ui/KeyboardControllerComponent';
import { ComponentGetter } from '#game/values/getters/NodeGetters';
import { UIManagerComponent } from '#game/player/counters/UIManagerComponent';
import { ContextPresenter } from '#game/kit/presenters/ContextPresenter';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { KeyboardPresenter } from '#game/kit/presenters/KeyboardPresenter';
import { AudioPresenter } from '#game/player/sounds/AudioPresenter';
import { interfaceSounds, itemSounds } from '#game/player/sounds/interfaceSounds';
import { UserItemPresenter } from '#game/player/counters/UserItemPresenter';

/** The presenters that house and board share. */
export function scenePresenters(services: Services, exitHandler: Handler) {
  const { PlaySound: playSound, UserManager, WindowManager: windowManager } = services;
  const userItems = new UserItemPresenter(new ComponentGetter(UIManagerComponent).get());
  const windowEvents = services.WindowEventEmitter;
  return {
    Context: new ContextPresenter(),
    EventAudio: new AudioPresenter({
      playSound,
      events: interfaceSounds({ windowManager, windowEvents, userItems }),
    }),
    UserItemAudio: new AudioPresenter({
      playSound,
      events: itemSounds(UserManager.getCurrentUser().items),
    }),
    UserItem: userItems,
    Keyboard: new KeyboardPresenter({
      keyboard: new ComponentGetter(KeyboardControllerComponent).get(),
      exitHandler,
      canLeave: () => windowManager.getWindowCount() === 0 && !currentPresenter('UI')?.isHidden,
    }),
  } satisfies PresenterTable;
}
