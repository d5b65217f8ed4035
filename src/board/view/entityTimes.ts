import type { ChargeComponent } from '../components/ChargeComponent';
import type { TimerComponent } from '../components/TimerComponent';

export interface EntityTimes {
  /** The whole time in milliseconds. */
  readonly duration: number;
  readonly timeLeft: number;
  readonly isExpired: boolean;
}

/**
 * Returns the time until an item is ready. A generator has a new timer for each part of its charge, but the player sees
 * the time until all parts are restored.
 */
export function entityTimes(timer: TimerComponent, charge: ChargeComponent | null): EntityTimes {
  if (!charge) {
    const { duration, timeLeft, isExpired } = timer;
    return { duration, timeLeft, isExpired };
  }
  const { needToRestore, restored, currentPartRestoreDuration } = charge;
  // The timer is only that of the next part, so add the times of the others.
  let others = 0;
  for (let part = 1; part < needToRestore; part++) others += charge.restoreDurationAfter(part);
  const each = currentPartRestoreDuration ?? 0;
  if (needToRestore <= 0) return { duration: each * restored, timeLeft: 0, isExpired: true };
  return { duration: each * (restored + 1) + others, timeLeft: others + timer.timeLeft, isExpired: false };
}

/** Returns a number from 0 at the start to 1 at the end. If the whole time is 0, the progress is 1. */
export const progressOf = ({ duration, timeLeft }: EntityTimes): number =>
  duration > 0 ? Math.min(1, Math.abs(1 - timeLeft / duration)) : 1;
