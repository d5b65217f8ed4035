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
  const duration = (currentPartRestoreDuration ?? 0) * restored + restoreDuration(charge, needToRestore);
  if (needToRestore <= 0) return { duration, timeLeft: 0, isExpired: true };
  return {
    duration,
    timeLeft: restoreDuration(charge, needToRestore - 1) + timer.timeLeft,
    isExpired: false,
  };
}

/** Adds up the next parts. Each lasts as long as its charge says; after the last charge, the first follows. */
export function restoreDuration(charge: ChargeComponent, parts: number): number {
  const { maxPartCount, partRestoreDurations, totalRestored } = charge;
  const charges = partRestoreDurations.length;
  if (charges === 0 || !Number.isFinite(maxPartCount)) return 0;
  let sum = 0;
  for (let part = 0; part < parts; part++)
    sum +=
      partRestoreDurations[Math.floor(((totalRestored + part) % (maxPartCount * charges)) / maxPartCount)]!;
  return sum;
}

/** From 0 at the start to 1; something that takes no time is done. */
export const progressOf = ({ duration, timeLeft }: EntityTimes): number =>
  duration > 0 ? Math.min(1, Math.abs(1 - timeLeft / duration)) : 1;
