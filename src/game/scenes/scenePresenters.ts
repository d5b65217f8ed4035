import type { Services } from '#core/di/Services';
import type { Handler } from '#framework/actions/ActionHandler';
import type { PresenterTable } from '#framework/presenters/Presenters';
import { KeyboardControllerComponent } from '#framework/ui/KeyboardControllerComponent';
import { AnalyticsPresenter, type ListenedEvent } from '#game/analytics/AnalyticsPresenter';
import { eventContext } from '#game/analytics/eventContext';
import { EventScreens } from '#game/analytics/EventScreens';
import { interfaceStatistics } from '#game/analytics/interfaceStatistics';
import { adStatistics, purchaseStatistics } from '#game/analytics/paidStatistics';
import { playerStatistics } from '#game/analytics/playerStatistics';
import { ScreenNameContextPresenter } from '#game/analytics/ScreenNameContextPresenter';
import { isStoryTold } from '#game/house/story/isStoryTold';
import { ContextPresenter } from '#game/kit/presenters/ContextPresenter';
import { KeyboardPresenter } from '#game/kit/presenters/KeyboardPresenter';
import { UIManagerComponent } from '#game/player/counters/UIManagerComponent';
import { UserItemPresenter } from '#game/player/counters/UserItemPresenter';
import { AudioPresenter } from '#game/player/sounds/AudioPresenter';
import { interfaceSounds, itemSounds } from '#game/player/sounds/interfaceSounds';
import { ComponentGetter } from '#game/values/getters/NodeGetters';

/**
 * The presenters that house and board share. `Keyboard` begins last, since the Back key must not leave a scene that is
 * not ready.
 */
export function scenePresenters(
  services: Services,
  exitHandler: Handler,
  listenEvents: readonly ListenedEvent[],
) {
  const { PlaySound: playSound, UserManager, WindowManager: windowManager } = services;
  const context = new ContextPresenter();
  const { items } = UserManager.getCurrentUser();
  const counters = new ComponentGetter(UIManagerComponent).get();
  const userItems = new UserItemPresenter(() => [
    counters,
    ...(windowManager.getController()?.node.findComponents(UIManagerComponent) ?? []),
  ]);
  const windowEvents = services.WindowEventEmitter;
  return {
    Context: context,
    ScreenNameContext: new ScreenNameContextPresenter({ windowManager, context, nameMapping: EventScreens }),
    Analytics: new AnalyticsPresenter({
      analyticsService: services.AnalyticsService,
      activityTracker: services.ActivityTracker,
      getContext: eventContext(services),
      getScreenName: () => context.get(ScreenNameContextPresenter.CONTEXT_KEY),
      listenEvents: [
        ...interfaceStatistics({ eventEmitter: services.EventEmitter, windowManager, windowEvents }),
        ...playerStatistics(items),
        purchaseStatistics(services.PaymentService),
        ...adStatistics('reward', services.AdService),
        ...adStatistics('inter', services.InterstitialAdService),
        ...listenEvents,
      ],
    }),
    EventAudio: new AudioPresenter({
      playSound,
      events: interfaceSounds({ windowManager, windowEvents, userItems }),
    }),
    UserItemAudio: new AudioPresenter({
      playSound,
      events: itemSounds(items),
    }),
    UserItem: userItems,
    Keyboard: new KeyboardPresenter({
      keyboard: new ComponentGetter(KeyboardControllerComponent).get(),
      exitHandler,
      canLeave: () => windowManager.getWindowCount() === 0 && !isStoryTold(),
    }),
  } satisfies PresenterTable;
}
