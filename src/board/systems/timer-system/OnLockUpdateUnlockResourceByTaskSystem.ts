import { LockSystem } from '../lock-system/LockSystem';
import { PipelineProcessSystem } from '../System';

/** Sets the price for opening a locked delivery to that of its task. */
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
