import type { ChargeComponent } from '../components/ChargeComponent';
import type { TimerComponent } from '../components/TimerComponent';

export interface EntityTimes {
  /** Milliseconds. */
  readonly duration: number;
  readonly timeLeft: number;
  readonly isExpired: boolean;
}

/**
 * How long an item takes. One that recharges has a timer for each part of its charge; the player sees the time until
 * it is full.
 */
export function entityTimes(timer: TimerComponent, charge: ChargeComponent | null): EntityTimes {
  if (!charge) {
    const { duration, timeLeft, isExpired } = timer;
    return { duration, timeLeft, isExpired };
  }
  const { needToRestore, restored, currentPartRestoreDuration } = charge;
  // The timer is that of the next part.
  let others = 0;
  for (let part = 1; part < needToRestore; part++) others += charge.restoreDurationAfter(part);
  const each = currentPartRestoreDuration ?? 0;
  if (needToRestore <= 0) return { duration: each * restored, timeLeft: 0, isExpired: true };
  return { duration: each * (restored + 1) + others, timeLeft: others + timer.timeLeft, isExpired: false };
}

/** From 0 at the start to 1; something that takes no time is done. */
export const progressOf = ({ duration, timeLeft }: EntityTimes): number =>
  duration > 0 ? Math.min(1, Math.abs(1 - timeLeft / duration)) : 1;
