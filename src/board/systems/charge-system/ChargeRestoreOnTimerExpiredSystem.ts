import { now } from '#core/time/now';
import type { ChargeComponent } from '../../components/ChargeComponent';
import { TimerComponent } from '../../components/TimerComponent';
import type { Entity } from '../../entities/Entity';
import { TimerSystem } from '../timer-system/TimerSystem';
import { type ChargeRestoreData, ChargeRestoreSystem } from './ChargeRestoreSystem';

/** The number of parts that an expired timer restores, and the time at which the last of them was restored. */
interface DueParts {
  restoreCount: number;
  restoredAt: number;
}

type ExpiredCharge = ChargeRestoreData & DueParts;

/**
 * Restores a part of the charge whenever the timer of a generator expires. When no part is missing, the timer runs for
 * the time of a whole charge and then lowers the charge number, which makes the next recharge faster.
 *
 * Each timer starts at the time at which the last one ended, even if the game was closed then. The generator is
 * therefore full at the time that the player was shown.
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
  // No part was missing: the timer has run for the time of a whole charge.
  if (needToRestore === 0 || currentPartRestoreDuration === null)
    return { restoreCount: 0, restoredAt: startTime };
  let restoreCount = 1;
  let restoredAt = startTime + totalDuration;
  for (; restoreCount < needToRestore; restoreCount++) {
    const next = restoredAt + charge.restoreDurationAfter(restoreCount);
    if (next > now()) break;
    restoredAt = next;
  }
  // `TimerComponent.complete` makes a timer expire by moving its end far before its start.
  return { restoreCount, restoredAt: Math.max(restoredAt, startTime) };
}
