import { atTimeOfDay } from '#core/time/atTimeOfDay';
import { now } from '#core/time/now';

/** Returns the seconds until midnight, when the offers of the day are replaced. */
export function secondsOfToday(): number {
  const end = atTimeOfDay(now(), '00:00:00');
  end.setDate(end.getDate() + 1);
  return (end.getTime() - now()) / 1000;
}
