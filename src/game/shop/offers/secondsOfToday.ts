import { atTimeOfDay } from '#core/time/atTimeOfDay';
import { now } from '#core/time/now';

/** Seconds until midnight, when the offers of a day begin anew. */
export function secondsOfToday(): number {
  const end = atTimeOfDay(now(), '00:00:00');
  end.setDate(end.getDate() + 1);
  return (end.getTime() - now()) / 1000;
}
