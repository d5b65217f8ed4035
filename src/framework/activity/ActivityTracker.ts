import { isRecord } from '#core/data/records';
import { now } from '#core/time/now';
import type { Activity } from './Activity';
import type { ActivityHandler } from './activityHandlers';
import type { ActivitySyncHandler } from './activitySyncHandlers';

export interface ActivityTrackerOptions {
  /** Called in order; each sees the changes of the previous ones. */
  readonly handlers: readonly ActivityHandler[];
  readonly syncHandler?: ActivitySyncHandler;
}

declare module '#core/di/Services' {
  interface Services {
    ActivityTracker: ActivityTracker;
  }
}

/** Measures how much the player plays. */
export class ActivityTracker {
  #activity: Activity | null = null;
  #trackedAt = 0;

  constructor(private readonly options: ActivityTrackerOptions) {}

  static validateActivity(value: unknown): value is Activity {
    if (!isRecord(value)) return false;
    const { sessionNumber, totalGameTime, isCheater } = value;
    return isNumber(sessionNumber) && isNumber(totalGameTime) && typeof isCheater === 'boolean';
  }

  init(activity: Activity = newActivity(), time = now()): void {
    this.#activity = { ...activity };
    this.#trackedAt = time;
    this.track(time, false);
  }

  /** Does nothing before `init`. */
  track(time = now(), sync = true): void {
    const activity = this.#activity;
    if (!activity) return;
    const { handlers, syncHandler } = this.options;
    const moment = { timeDelta: time - this.#trackedAt };
    const hasNews = handlers.map((handler) => handler.handle(activity, moment)).includes(true);
    // Copied, since the request may wait in a queue while the activity changes.
    if (hasNews && sync) syncHandler?.sync({ ...activity });
    this.#trackedAt = time;
  }

  /** Replaces the activity by the backend's record, if that can be read. */
  async sync(): Promise<void> {
    const activity = await this.options.syncHandler?.fetch();
    if (ActivityTracker.validateActivity(activity)) this.#activity = { ...activity };
  }

  getActivity(): Activity | null {
    return this.#activity && { ...this.#activity };
  }
}

const isNumber = (value: unknown): boolean => typeof value === 'number' && !Number.isNaN(value);

const newActivity = (): Activity => ({
  sessionNumber: 0,
  totalGameTime: 0,
  sessionStartedAt: now(),
  prevSessionStartedAt: now(),
  isCheater: false,
});
