import { now } from '#core/time/now';
import type { Activity } from './Activity';

export interface ActivityMoment {
  /** Milliseconds since the moment before; negative when the clock was turned back. */
  readonly timeDelta: number;
}

/** Updates one part of the activity at every tracked moment. */
export interface ActivityHandler {
  /** Returns whether the backend should be informed. */
  handle(activity: Activity, moment: ActivityMoment): boolean;
}

export interface SessionOptions {
  /** Milliseconds without activity that end a session. */
  readonly ttl: number;
}

export class GameTimeActivityHandler implements ActivityHandler {
  constructor(private readonly options: SessionOptions) {}

  handle(activity: Activity, { timeDelta }: ActivityMoment): boolean {
    const isPlayed = timeDelta < this.options.ttl;
    if (isPlayed) activity.totalGameTime += timeDelta;
    return isPlayed;
  }
}

export class SessionActivityHandler implements ActivityHandler {
  constructor(private readonly options: SessionOptions) {}

  handle(activity: Activity, { timeDelta }: ActivityMoment): boolean {
    const isNewSession = timeDelta >= this.options.ttl;
    if (isNewSession) activity.sessionNumber++;
    return isNewSession;
  }
}

/** Honest players are reported at every moment, which keeps the backend up to date. */
export class GameTimeCheatingActivityHandler implements ActivityHandler {
  handle(activity: Activity): boolean {
    if (activity.isCheater) return false;
    activity.isCheater = activity.totalGameTime < 0;
    return true;
  }
}

export class SessionStartDateHandler implements ActivityHandler {
  #sessionNumber: number | null = null;

  handle(activity: Activity): boolean {
    if (activity.sessionNumber === this.#sessionNumber) return false;
    this.#sessionNumber = activity.sessionNumber;
    activity.prevSessionStartedAt = activity.sessionStartedAt;
    activity.sessionStartedAt = now();
    return true;
  }
}
