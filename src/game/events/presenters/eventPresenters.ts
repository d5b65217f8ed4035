import type { Services } from '#core/di/Services';
import { CompositeEvent } from '#core/events/CompositeEvent';
import type { EventSource } from '#core/events/EventSource';
import { heard } from '#core/events/heard';
import { ValueGetter } from '#core/getters/ValueGetter';
import { scenes } from '#engine/scenes/scenes';
import { ActionManager } from '#framework/actions/ActionManager';
import type { ReadyAction } from '#framework/actions/ActionNames';
import { NoWindowCondition } from '#framework/conditions/NoWindowCondition';
import {
  EventWidgetPresenter,
  type EventWidgetPresenterOptions,
} from '#framework/event-widget/EventWidgetPresenter';
import {
  CompositeWidgetUpdateHandler,
  TimerWidgetUpdateHandler,
  TournamentWidgetUpdateHandler,
  UserItemWidgetUpdateHandler,
  type WidgetEvent,
} from '#framework/event-widget/widgetUpdateHandlers';
import { UserItemGetter } from '#framework/getters/UserItemGetter';
import { type StateKey, StateMetaModule } from '#framework/meta-game/states/StateMetaModule';
import { StateMetaModuleCondition } from '#framework/meta-game/states/StateMetaModuleCondition';
import { ActionQueuePresenter } from '#framework/presenters/ActionQueuePresenter';
import type { PresenterTable } from '#framework/presenters/Presenters';
import { type HolderName, SceneComponent } from '#framework/scenes/SceneComponent';
import { WindowManager } from '#framework/ui/windows/WindowManager';
import { isStoryTold } from '#game/house/story/isStoryTold';
import { MergePipelineSystemEvents } from '#game/merge/boardNames';
import { MergeSceneComponent } from '#game/merge/MergeSceneComponent';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import { ComponentGetter } from '#game/values/getters/NodeGetters';
import {
  boardCoinEventWidget,
  boardTournamentWidget,
  coinEventOfferWidget,
  coinEventWidget,
  tournamentWidget,
} from '../widgets/eventWidgets.prefab';
import { GameEventPresenter } from './GameEventPresenter';
import { MoneyDashTaskInfoWidgetUpdateHandler } from './MoneyDashTaskInfoWidgetUpdateHandler';

/** The countdown that the widgets of the coin event show in each of its states. */
const coinEventTimer = new TimerWidgetUpdateHandler({
  soon: 'annonuncement_timer',
  reward: 'timer_expire_passive',
  pre_active: 'timer_expire',
  active: 'timer_expire',
  done: 'timer_expire',
});

const entered = <States>({ events }: StateMetaModule<States>, state: StateKey<States>): EventSource =>
  heard(events, `${StateMetaModule.EVENT_CHANGE_STATE}:${state}`);

/** Creates the widget of an event in one of the scene's places for widgets. */
const widget = (
  event: WidgetEvent,
  holder: HolderName,
  options: Omit<EventWidgetPresenterOptions, 'eventGetter' | 'holderGetter'>,
): EventWidgetPresenter =>
  new EventWidgetPresenter({
    ...options,
    eventGetter: new ValueGetter(event),
    holderGetter: { get: () => new ComponentGetter(SceneComponent).get().getHolder(holder) },
  });

/**
 * Whether a tutorial of the board is playing. A window would open below its hint, and the reward from the window would
 * cover what the hint asks for.
 */
const isTeaching = () => scenes.current.findComponent(MergeSceneComponent)?.isTeaching ?? false;

/** Runs the actions that follow from events one after another, without disturbing a window, a story or a tutorial. */
const actionQueue = (
  { ActionManager: actionManager, WindowManager: windowManager }: Services,
  actionEvents: readonly (readonly [event: EventSource, action: ReadyAction])[],
  updates: readonly EventSource[] = [],
): ActionQueuePresenter => {
  const noWindow = new NoWindowCondition(windowManager);
  return new ActionQueuePresenter({
    actionManager,
    actionEvents,
    queueCondition: { check: () => noWindow.check() && !isStoryTold() && !isTeaching() },
    queueUpdateEvent: new CompositeEvent([
      heard(actionManager.events, ActionManager.EVENT_END_ACTIONS),
      heard(windowManager, WindowManager.EVENT_CLOSE_WINDOWS),
      ...updates,
    ]),
    // The pictures of a window are loaded before it opens by itself. Meanwhile the player can go on.
    prepare: () => scenes.complete(),
  });
};

/** The presenters of events on the map. */
export function houseEvents(services: Services): PresenterTable {
  const { tournament, moneyDash } = services.MetaGameManager.modules;
  const moduleGetter = new ValueGetter(moneyDash);
  return {
    TournamentWidget: widget(tournament, 'events', {
      prefab: tournamentWidget,
      updateHandler: new CompositeWidgetUpdateHandler([
        new TimerWidgetUpdateHandler(),
        new TournamentWidgetUpdateHandler({ state: 'tournament', exclude: ['qualification'] }),
      ]),
    }),
    MoneyDashWidget: widget(moneyDash, 'widgets-left', {
      prefab: coinEventWidget,
      updateHandler: coinEventTimer,
      condition: new StateMetaModuleCondition({ moduleGetter, exclude: ['done'] }),
    }),
    MoneyDashOfferWidget: widget(moneyDash, 'widgets-right', {
      prefab: coinEventOfferWidget,
      updateHandler: coinEventTimer,
      condition: new StateMetaModuleCondition({ moduleGetter, include: ['active'] }),
    }),
    ActionQueue: actionQueue(services, [
      [entered(tournament, 'reward'), 'CheckTournamentResult'],
      [entered(moneyDash, 'pre_active'), 'MoneyDashStart'],
      [entered(moneyDash, 'reward'), 'RunMoneyDashRewardScenario'],
      [entered(moneyDash, 'done'), 'ShowMoneyDashDoneWindow'],
    ]),
  };
}

/** The presenters of events on the board. */
export function boardEvents(services: Services): PresenterTable {
  const { tournament, moneyDash } = services.MetaGameManager.modules;
  const { UserManager: userManager } = services;
  const moduleGetter = new ValueGetter(moneyDash);
  const cups = new UserItemGetter(userManager, UserItemSpec.Resources, UserItemName.Cup);
  return {
    TournamentWidget: widget(tournament, 'events', {
      prefab: boardTournamentWidget,
      updateHandler: new UserItemWidgetUpdateHandler(cups),
    }),
    GameEvents: new GameEventPresenter({
      items: userManager.getCurrentUser().items,
      coinEvent: moneyDash,
    }),
    MoneyDashWidget: widget(moneyDash, 'widgets', {
      prefab: boardCoinEventWidget,
      updateHandler: new CompositeWidgetUpdateHandler([
        new MoneyDashTaskInfoWidgetUpdateHandler('active'),
        coinEventTimer,
      ]),
      condition: new StateMetaModuleCondition({ moduleGetter, include: ['reward', 'pre_active', 'active'] }),
    }),
    ActionQueue: actionQueue(
      services,
      [
        // The result is shown in the house.
        [entered(tournament, 'reward'), 'LoadMainScene'],
        [entered(moneyDash, 'reward'), 'RunMoneyDashRewardScenario'],
        [entered(moneyDash, 'pre_active'), 'MoneyDashStart'],
        [entered(moneyDash, 'done'), 'ShowMoneyDashDoneWindow'],
      ],
      [heard(services.MergeEventEmitter, MergePipelineSystemEvents.ANIMATION_END)],
    ),
  };
}
