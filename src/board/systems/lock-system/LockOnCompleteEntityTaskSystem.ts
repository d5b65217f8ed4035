import { EntityTaskSystem } from '../task-system/EntityTaskSystem';
import { LockCreatingSystem } from './LockCreatingSystem';

/** Locks a delivery that is completed, until it returns with the reward. */
export class LockOnCompleteEntityTaskSystem extends LockCreatingSystem {
  override process(): boolean {
    for (const completed of this.world.pushed(EntityTaskSystem.STATE_COMPLETE_TASK)) {
      const lockOn = completed.entity.getEnabledComponent('lockOnCompleteEntityTask');
      if (lockOn) this.createLock(completed, lockOn.lockCreator);
    }
    return false;
  }
}
