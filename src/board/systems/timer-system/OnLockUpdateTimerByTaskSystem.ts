import { LockSystem } from '../lock-system/LockSystem';
import { PipelineProcessSystem } from '../System';

/** Sets the timer of a locked delivery to the duration of its task. */
export class OnLockUpdateTimerByTaskSystem extends PipelineProcessSystem {
  override process(): boolean {
    for (const { entity } of this.world.pushed(LockSystem.STATE_LOCK)) {
      const timer = entity.getEnabledComponent('timer');
      const duration = entity.getComponent('task')?.task?.payload.timer?.duration;
      if (timer && duration && Number.isFinite(duration)) timer.duration = duration;
    }
    return false;
  }
}
