import type { EventEmitter } from '#core/events/EventEmitter';
import type { EventSource } from '#core/events/EventSource';
import { heard } from '#core/events/heard';
import { DialogComponent } from '#framework/ui/dialogs/DialogComponent';
import { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowManager } from '#framework/ui/windows/WindowManager';
import type { EventComponent } from '#game/kit/buttons/EventComponent';
import { EventScreenActions } from '#game/kit/buttons/EventScreenActions';
import { pressed } from '#game/kit/buttons/pressed';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import type { WindowEventEmitter } from '#game/kit/windows/WindowEventEmitter';
import type { ListenedEvent } from './AnalyticsPresenter';
import type { ForwardedEvent, GameRecord } from './GameRecord';

const SCREEN_ACTION = 'screen_action';

/** What the buttons of the panel do to the selected item. */
const itemActions: Readonly<Partial<Record<string, EventScreenActions>>> = {
  [EventScreenActions.EntityInfoSale]: EventScreenActions.SaleItem,
  [EventScreenActions.EntityInfoUndoSale]: EventScreenActions.RestoreItem,
  [EventScreenActions.EntityInfoRemove]: EventScreenActions.DeleteItem,
};

export function pressRecords({ sender, properties }: EventComponent): readonly GameRecord[] {
  const { product, ...others } = properties;
  const actions = [product ?? sender, itemActions[sender]].filter((action) => action !== undefined);
  return actions.map((action) => ({ event: SCREEN_ACTION, data: { ...others, action } }));
}

const windowActions = [
  [WindowComponent.EVENT_CLOSE, EventScreenActions.Close],
  [WindowButtonEvent.Click, EventScreenActions.Ok],
  [WindowButtonEvent.Accept, EventScreenActions.Accept],
  [WindowButtonEvent.Decline, EventScreenActions.Decline],
  [WindowButtonEvent.Shop, EventScreenActions.Shop],
  [WindowButtonEvent.Play, EventScreenActions.Merge],
  [WindowButtonEvent.Complete, EventScreenActions.Complete],
] as const;

const dialogEvents = [
  [DialogComponent.Events.SHOW, 'dialog_start'],
  [DialogComponent.Events.HIDE, 'dialog_end'],
  [DialogComponent.Events.SPEECH, 'dialog_step'],
  [DialogComponent.Events.SKIP, 'dialog_skip'],
] as const;

/** An event that happens once, as soon as a listener is added. */
const atOnce: EventSource = { on: (handler) => void handler(), off: () => {} };

/** Reports an event under its own name and with its own fields. */
export const reported = (emitter: EventEmitter, event: ForwardedEvent): ListenedEvent => ({
  event: heard(emitter, event),
  records: (data?: object) => [{ event, data: { ...data } }],
});

export interface InterfaceEmitters {
  readonly eventEmitter: EventEmitter;
  readonly windowManager: WindowManager;
  readonly windowEvents: WindowEventEmitter;
}

/** The events of screens, buttons, talks and tutorials that are reported. */
export const interfaceStatistics = ({
  eventEmitter,
  windowManager,
  windowEvents,
}: InterfaceEmitters): readonly ListenedEvent[] => [
  ...[atOnce, heard(windowManager, WindowManager.EVENT_SHOWN)].map((event): ListenedEvent => ({
    event,
    screen: 'name',
    records: () => [{ event: 'screen_show' }],
  })),
  { event: pressed(), screen: 'name', records: pressRecords },
  ...windowActions.map(([event, action]): ListenedEvent => ({
    event: heard(windowEvents, event),
    screen: 'name',
    records: () => [{ event: SCREEN_ACTION, data: { action } }],
  })),
  ...(['tutorial_start', 'tutorial_step', 'tutorial_end'] as const).map((event) =>
    reported(eventEmitter, event),
  ),
  ...dialogEvents.map(([source, event]): ListenedEvent => ({
    event: heard(eventEmitter, source),
    records: (dialog: DialogComponent) => [
      { event, data: { name: dialog.getId(), step: dialog.getSpeechIndex() ?? 0 } },
    ],
  })),
];
