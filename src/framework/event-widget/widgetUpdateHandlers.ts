import type { IGetter } from '#core/getters/IGetter';
import type { Node } from '#engine/nodes/Node';
import type { EventMetaModule } from '../meta-game/states/EventMetaModule';
import type { State } from '../meta-game/states/State';
import { TimerState } from '../meta-game/states/TimerState';
import { TournamentState } from '../tournament/tournamentStates';
import { TimerComponent } from '../ui/TimerComponent';
import { TournamentWidgetComponent } from '../ui/TournamentWidgetComponent';
import { UserItemComponent } from '../ui/user-items/UserItemComponent';
import type { UserItem } from '../user-items/UserItem';

/** What a widget reads of its event, whatever states it has. */
export interface WidgetEvent extends Pick<EventMetaModule, 'events' | 'isAvailable' | 'getCurrentState'> {
  getCurrentStateKey(): string | null;
  getState<T extends State>(key: string, kind: abstract new (...args: never) => T): T | null;
}

/** Brings a widget up to date with its event. */
export interface WidgetUpdateHandler {
  /** Called when the widget has been created. */
  onInit?(widget: Node, event: WidgetEvent): void;
  onUpdate(widget: Node, event: WidgetEvent): Promise<void>;
  /** Called when the scene ends. */
  onRelease?(): void;
}

/** Calls several handlers one after another. */
export class CompositeWidgetUpdateHandler implements WidgetUpdateHandler {
  constructor(private readonly handlers: readonly WidgetUpdateHandler[]) {}

  onInit(widget: Node, event: WidgetEvent): void {
    for (const handler of this.handlers) handler.onInit?.(widget, event);
  }

  async onUpdate(widget: Node, event: WidgetEvent): Promise<void> {
    for (const handler of this.handlers) await handler.onUpdate(widget, event);
  }

  onRelease(): void {
    for (const handler of this.handlers) handler.onRelease?.();
  }
}

/**
 * Shows a countdown: that of one state or, by the state that the event is in, that of another. Without a hint it is
 * the present state's, or that of a state taken along.
 */
export class TimerWidgetUpdateHandler implements WidgetUpdateHandler {
  constructor(private readonly source?: string | Readonly<Partial<Record<string, string>>>) {}

  onInit(widget: Node, event: WidgetEvent): void {
    const component = widget.findComponent(TimerComponent, { self: false });
    const timer = this.#findState(event)?.getTimer() ?? null;
    component?.setTimer(timer);
    if (timer) component?.show();
    else component?.hide();
  }

  async onUpdate(widget: Node, event: WidgetEvent): Promise<void> {
    this.onInit(widget, event);
  }

  #findState(event: WidgetEvent): Pick<TimerState, 'getTimer'> | null {
    const { source } = this;
    if (typeof source === 'string') return event.getState(source, TimerState);
    const mapped = source?.[event.getCurrentStateKey() ?? ''];
    if (mapped !== undefined) return event.getState(mapped, TimerState);
    const current = event.getCurrentState();
    if (current instanceof TimerState) return current;
    const taken = current?.getSubStates().map((key) => event.getState(key, TimerState));
    return taken?.find((state) => state !== null) ?? null;
  }
}

export interface TournamentWidgetUpdateHandlerOptions {
  /** In which the player has a place. */
  readonly state: string;
  /** In these the place is not shown. */
  readonly exclude?: readonly string[];
}

/** Shows the player's place. */
export class TournamentWidgetUpdateHandler implements WidgetUpdateHandler {
  constructor(private readonly options: TournamentWidgetUpdateHandlerOptions) {}

  onInit(widget: Node, event: WidgetEvent): void {
    const { state, exclude = [] } = this.options;
    const component = widget.getComponent(TournamentWidgetComponent);
    component?.setPlaceEnabled(!exclude.includes(event.getCurrentStateKey() ?? ''));
    const tournament = event.getState(state, TournamentState);
    if (tournament) component?.setPlace(tournament.getParticipant().place);
  }

  async onUpdate(widget: Node, event: WidgetEvent): Promise<void> {
    this.onInit(widget, event);
  }
}

/** Shows an item that the event is about, such as the player's cups. */
export class UserItemWidgetUpdateHandler implements WidgetUpdateHandler {
  constructor(private readonly itemGetter: IGetter<UserItem | null>) {}

  onInit(widget: Node): void {
    const item = this.itemGetter.get();
    if (item) widget.getComponent(UserItemComponent)?.setItem(item);
  }

  async onUpdate(widget: Node): Promise<void> {
    await widget.getComponent(UserItemComponent)?.sync();
  }
}
