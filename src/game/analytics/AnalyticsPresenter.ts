import type { Listener } from '#core/events/EventEmitter';
import type { EventSource } from '#core/events/EventSource';
import { later } from '#core/time/later';
import type { ActivityTracker } from '#framework/activity/ActivityTracker';
import { inBackground } from '#framework/inBackground';
import type { Presenter } from '#framework/presenters/Presenter';
import type { EventData } from '#platform/analytics/AnalyticsProvider';
import type { AnalyticsService } from '#platform/analytics/AnalyticsService';
import type { AnalyticsRecord } from '#platform/analytics/providers';
import type { GameRecord } from './GameRecord';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    Analytics: AnalyticsPresenter;
  }
}

/** An event of the game, and how it is reported. `records` gets the arguments of the event. */
export interface ListenedEvent {
  readonly event: EventSource;
  /** The field of the report for the name of the visible screen. */
  readonly screen?: 'name' | 'sourced';
  records(...carried: unknown[]): readonly GameRecord[];
}

export interface AnalyticsPresenterOptions {
  readonly analyticsService: Pick<AnalyticsService, 'logEvent'>;
  readonly activityTracker: Pick<ActivityTracker, 'track'>;
  readonly listenEvents: readonly ListenedEvent[];
  /** Returns the fields that every report has, with their present values. */
  readonly getContext: () => EventData;
  readonly getScreenName?: () => unknown;
}

/**
 * Reports what happens in a scene. Some parts of the game wait for their listeners, and stop if one of them fails.
 * These listeners therefore return nothing and never throw.
 */
export class AnalyticsPresenter implements Presenter {
  readonly #options: AnalyticsPresenterOptions;
  #pending: Required<AnalyticsRecord>[] = [];
  readonly #listeners: readonly (readonly [event: EventSource, listener: Listener])[];

  constructor(options: AnalyticsPresenterOptions) {
    this.#options = options;
    this.#listeners = options.listenEvents.map((listened) => [
      listened.event,
      (...carried: unknown[]) => unharmed(() => this.#report(listened, carried)),
    ]);
  }

  async init(): Promise<void> {
    for (const [event, listener] of this.#listeners) unharmed(() => event.on(listener, this));
  }

  release(): void {
    for (const [event, listener] of this.#listeners) unharmed(() => event.off(listener, this));
  }

  #report({ screen, records }: ListenedEvent, carried: readonly unknown[]): void {
    const { activityTracker, getContext, getScreenName } = this.#options;
    activityTracker.track();
    const made = records(...carried);
    if (made.length === 0) return;
    const common = { ...getContext(), ...(screen && { [screen]: getScreenName?.() }) };
    // The reports are sent after the tap has been handled, so that the player does not wait for them.
    if (this.#pending.length === 0) later(() => this.#handOn(), 0);
    for (const { event, data } of made) this.#pending.push({ event, data: { ...common, ...data } });
  }

  #handOn(): void {
    const records = this.#pending;
    this.#pending = [];
    for (const { event, data } of records)
      unharmed(() => inBackground(this.#options.analyticsService.logEvent(event, data)));
  }
}

function unharmed(work: () => void): void {
  try {
    work();
  } catch (error) {
    console.warn('The statistics miss something:', error);
  }
}
