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

/** The part of an event that a widget needs, whatever the event's states are. */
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
 * Shows the countdown of a state. `source` names that state, or lists it by the current state of the event. Without
 * `source`, the current state or one of its sub-states is used.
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
  /** The state in which the player is ranked. */
  readonly state: string;
  /** The states in which the player's place is hidden. */
  readonly exclude?: readonly string[];
}

/** Shows the player's place in the ranking. */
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

/** Shows the amount of an item, such as the player's cups. */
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
