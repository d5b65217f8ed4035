import type { TimerComponent } from '../../components/TimerComponent';
import type { Entity } from '../../entities/Entity';
import { UpdateUnlockResourceTimerHandler } from './UpdateUnlockResourceTimerHandler';

const MINUTE = 60_000;

/** A generator is priced by the minutes that its charge still needs, anything else by its timer. */
export class UpdateUnlockResourceChargeTimerHandler extends UpdateUnlockResourceTimerHandler {
  protected override getFactor(timer: TimerComponent, entity: Entity): number {
    return minutesToRestore(entity) ?? super.getFactor(timer, entity);
  }
}

/** Null for what has no charge, or one that never comes back. */
export function minutesToRestore(entity: Entity): number | null {
  const charge = entity.getEnabledComponent('charge');
  const duration = charge?.currentPartRestoreDuration ?? null;
  return charge && duration !== null ? (charge.needToRestore * duration) / MINUTE : null;
}
