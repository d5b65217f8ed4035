import type { IGetter } from '#core/getters/IGetter';
import { now } from '#core/time/now';

export class TimeGetter implements IGetter<number> {
  get(): number {
    return now();
  }
}

export const DateType = { Current: 0, CurrentDayStart: 1, CurrentDayEnd: 2 } as const;
export type DateType = (typeof DateType)[keyof typeof DateType];

/** Now, or where today begins or ends for the player. */
export class DateGetter implements IGetter<Date> {
  constructor(private readonly type: DateType) {}

  get(): Date {
    const date = new Date(now());
    if (this.type === DateType.CurrentDayStart) date.setHours(0, 0, 0, 0);
    if (this.type === DateType.CurrentDayEnd) date.setHours(23, 59, 59, 999);
    return date;
  }
}
