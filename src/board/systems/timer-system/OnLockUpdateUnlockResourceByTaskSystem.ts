import { LockSystem } from '../lock-system/LockSystem';
import { PipelineProcessSystem } from '../System';

/** The task of a delivery says what it costs to have the delivery at once. */
export class OnLockUpdateUnlockResourceByTaskSystem extends PipelineProcessSystem {
  override process(): boolean {
    for (const { entity } of this.world.pushed(LockSystem.STATE_LOCK)) {
      const prices = entity.getEnabledComponent('unlockByResource');
      const ofTask = entity.getComponent('task')?.task?.payload.unlockResource ?? {};
      for (const [lockType, price] of Object.entries(ofTask))
        prices?.setInitialUnlockResource(lockType, price);
    }
    return false;
  }
}
