import type { ChargeComponent } from '../components/ChargeComponent';
import type { TimerComponent } from '../components/TimerComponent';

/**
 * Milliseconds until an item is ready. A generator is when its whole charge is restored; its timer runs for one part.
 */
export function getTimerTimeLeft(timer: TimerComponent | null, charge: ChargeComponent | null): number {
  if (!charge) return timer?.timeLeft ?? 0;
  const missing = charge.needToRestore;
  return timer && missing > 0 ? getChargeRestoreDuration(charge, missing - 1) + timer.timeLeft : 0;
}

/** Milliseconds to restore so many parts, beginning with the next one. */
export function getChargeRestoreDuration(charge: ChargeComponent, count: number): number {
  const { maxPartCount, partRestoreDurations, totalRestored } = charge;
  let duration = 0;
  for (let part = totalRestored; part < totalRestored + count; part++) {
    const chargeNumber = Math.floor(part / maxPartCount) % partRestoreDurations.length;
    duration += partRestoreDurations[chargeNumber] ?? 0;
  }
  return duration;
}
