import type { TimerComponent } from '../../components/TimerComponent';
import type { Entity } from '../../entities/Entity';
import { UpdateUnlockResourceTimerHandler } from './UpdateUnlockResourceTimerHandler';

const MINUTE = 60_000;

/**
 * For generators, the price follows from the minutes until the charge is restored. For all others, from their
 * timer.
 */
export class UpdateUnlockResourceChargeTimerHandler extends UpdateUnlockResourceTimerHandler {
  protected override getFactor(timer: TimerComponent, entity: Entity): number {
    return minutesToRestore(entity) ?? super.getFactor(timer, entity);
  }
}

/** Returns null when the entity has no charge, or one that is never restored. */
export function minutesToRestore(entity: Entity): number | null {
  const charge = entity.getEnabledComponent('charge');
  const duration = charge?.currentPartRestoreDuration ?? null;
  return charge && duration !== null ? (charge.needToRestore * duration) / MINUTE : null;
}
