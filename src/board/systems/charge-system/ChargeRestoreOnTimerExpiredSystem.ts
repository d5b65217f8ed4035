import { now } from '#core/time/now';
import type { ChargeComponent } from '../../components/ChargeComponent';
import { TimerComponent } from '../../components/TimerComponent';
import type { Entity } from '../../entities/Entity';
import { TimerSystem } from '../timer-system/TimerSystem';
import { type ChargeRestoreData, ChargeRestoreSystem } from './ChargeRestoreSystem';

/** What a timer that has expired gives back, and when the last part of it was there. */
interface DueParts {
  restoreCount: number;
  restoredAt: number;
}

type ExpiredCharge = ChargeRestoreData & DueParts;

/**
 * Restores a part of the charge whenever the timer of a generator expires. When no part is missing, the timer runs
 * for the time of a whole charge and then lowers the charge number, which makes the next recharge faster.
 *
 * Each timer begins where the last one ended, however late that is noticed: the player is told when the generator will
 * be full, and may be away until then.
 */
export class ChargeRestoreOnTimerExpiredSystem extends ChargeRestoreSystem<ExpiredCharge> {
  protected override getRestoreData(): ExpiredCharge[] {
    return this.world.pushed(TimerSystem.STATE_TIMER_EXPIRED).flatMap(({ timer, ...spot }) => {
      const charge = spot.entity.getEnabledComponent('charge');
      return charge ? [{ ...spot, charge, ...dueParts(timer, charge) }] : [];
    });
  }

  protected override afterRestore({ entity, charge, restoredAt }: ExpiredCharge): void {
    const duration = charge.currentPartRestoreDuration;
    if (!duration) return;
    if (charge.needToRestore > 0) return this.addTimer(entity, duration, restoredAt);

    let idleSince = restoredAt;
    while (charge.currentChargeNumber > 0) {
      const wholeCharge = (charge.currentPartRestoreDuration ?? 0) * charge.maxPartCount;
      if (idleSince + wholeCharge > now()) return this.addTimer(entity, wholeCharge, idleSince);
      idleSince += wholeCharge;
      charge.totalRestored = Math.max(charge.totalRestored - charge.maxPartCount, 0);
    }
  }

  addTimer(entity: Entity, duration: number, startTime: number): void {
    entity.addComponent(TimerComponent.KEY, new TimerComponent({ duration, startTime }));
  }
}

function dueParts({ startTime, totalDuration }: TimerComponent, charge: ChargeComponent): DueParts {
  const { needToRestore, currentPartRestoreDuration } = charge;
  // It was the timer of a whole charge.
  if (needToRestore === 0 || currentPartRestoreDuration === null)
    return { restoreCount: 0, restoredAt: startTime };
  let restoreCount = 1;
  let restoredAt = startTime + totalDuration;
  for (; restoreCount < needToRestore; restoreCount++) {
    const next = restoredAt + charge.restoreDurationAfter(restoreCount);
    if (next > now()) break;
    restoredAt = next;
  }
  // A timer that was made to expire has ended long before its start.
  return { restoreCount, restoredAt: Math.max(restoredAt, startTime) };
}
