import { EmitSystem } from '../emit-system/EmitSystem';
import { LockCreatingSystem } from './LockCreatingSystem';

/** Locks an emitter after a number of emits. */
export class LockOnEmitSystem extends LockCreatingSystem {
  override process(): boolean {
    for (const request of this.world.pushed(EmitSystem.STATE_PROCESS_EMIT_DATA)) {
      const lockOn = request.entity.getEnabledComponent('lockOnEmit');
      if (!lockOn || lockOn.currentEmitCount < lockOn.maxEmitCount) continue;
      lockOn.currentEmitCount = 0;
      this.createLock(request, lockOn.lockCreator);
    }
    return false;
  }
}
