import { now } from '#core/time/now';
import type { ChargeComponent } from '../../components/ChargeComponent';
import { TimerComponent } from '../../components/TimerComponent';
import type { Entity } from '../../entities/Entity';
import { TimerSystem } from '../timer-system/TimerSystem';
import { type ChargeRestoreData, ChargeRestoreSystem } from './ChargeRestoreSystem';

interface ExpiredCharge extends ChargeRestoreData {
  timer: TimerComponent;
}

/**
 * Restores a part of the charge whenever the timer of a generator expires. When no part is missing, the timer runs
 * for the time of a whole charge and then lowers the charge number, which makes the next recharge faster.
 */
export class ChargeRestoreOnTimerExpiredSystem extends ChargeRestoreSystem<ExpiredCharge> {
  protected override getRestoreData(): ExpiredCharge[] {
    return this.world.pushed(TimerSystem.STATE_TIMER_EXPIRED).flatMap((expired) => {
      const charge = expired.entity.getEnabledComponent('charge');
      return charge ? [{ ...expired, charge, restoreCount: partsSince(expired.timer, charge) }] : [];
    });
  }

  protected override afterRestore({ entity, charge, timer }: ExpiredCharge, given: number): void {
    const duration = charge.currentPartRestoreDuration;
    if (!duration) return;
    if (charge.needToRestore > 0) return this.addTimer(entity, duration);
    if (charge.currentChargeNumber <= 0) return;

    const idleCharges = this.getChargesRestoredCount(charge, timer, duration * given);
    charge.totalRestored = Math.max(charge.totalRestored - charge.maxPartCount * idleCharges, 0);
    if (charge.currentChargeNumber > 0)
      this.addTimer(entity, charge.currentPartRestoreDuration * charge.maxPartCount);
  }

  /**
   * Returns by how many the charge number falls for the time since the start of the timer, less the time that
   * restored parts have taken.
   */
  getChargesRestoredCount(charge: ChargeComponent, { startTime }: TimerComponent, consumed: number): number {
    let idle = now() - startTime - consumed;
    let count = 0;
    for (let number = charge.currentChargeNumber; number > 0; number--, count++) {
      idle -= charge.partRestoreDurations[number]! * charge.maxPartCount;
      if (idle < 0) break;
    }
    return count;
  }

  addTimer(entity: Entity, duration: number): void {
    entity.addComponent(TimerComponent.KEY, new TimerComponent({ duration }));
  }
}

/**
 * The number of parts to restore. There can be several, because a timer may have expired long ago, while the game
 * was closed.
 */
function partsSince({ startTime, totalDuration }: TimerComponent, charge: ChargeComponent): number {
  const duration = charge.currentPartRestoreDuration;
  if (duration === null) return 0;
  if (duration === 0) return charge.needToRestore;
  return Math.max(Math.floor((now() - startTime - totalDuration) / duration), 1);
}
