import { EntityTaskSystem } from '../task-system/EntityTaskSystem';
import { LockCreatingSystem } from './LockCreatingSystem';

/** A delivery that has everything is on its way for a while. */
export class LockOnCompleteEntityTaskSystem extends LockCreatingSystem {
  override process(): boolean {
    for (const completed of this.world.pushed(EntityTaskSystem.STATE_COMPLETE_TASK)) {
      const lockOn = completed.entity.getEnabledComponent('lockOnCompleteEntityTask');
      if (lockOn) this.createLock(completed, lockOn.lockCreator);
    }
    return false;
  }
}
