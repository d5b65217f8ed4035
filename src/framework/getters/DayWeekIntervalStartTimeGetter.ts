import type { IGetter } from '#core/getters/IGetter';
import { now } from '#core/time/now';
import { TimeDuration } from '#core/time/TimeDuration';

const DAY = TimeDuration.SECONDS_PER_DAY * 1000;

/**
 * The start of a period between two weekdays: this week's or, when that is over, next week's. Weeks begin on Sunday and
 * days at midnight UTC, so that the period is the same for all players.
 */
export class DayWeekIntervalStartTimeGetter implements IGetter<number> {
  static readonly DAYS = { SU: 0, MO: 1, TU: 2, WE: 3, TH: 4, FR: 5, SA: 6 } as const;

  constructor(
    private readonly days: readonly [first: number, last: number],
    private readonly clock: IGetter<number> = { get: now },
  ) {}

  get(): number {
    const [first, last] = this.days;
    const time = this.clock.get();
    const today = new Date(time).getUTCDay();
    // A period such as Friday to Monday begins in the week before.
    const start = first > last ? first - 7 : first;
    const week = today > last ? 7 : 0;
    return Math.floor(time / DAY) * DAY + (start + week - today) * DAY;
  }
}
