import { ActivationEntitySystem } from '../activation-system/ActivationEntitySystem';
import { LockCreatingSystem } from './LockCreatingSystem';

export class LockOnActivateSystem extends LockCreatingSystem {
  override process(): boolean {
    const activated = this.world.getState(ActivationEntitySystem.STATE_ACTIVATION)?.data;
    const lockOn = activated?.entity.getEnabledComponent('lockOnActivate');
    if (activated && lockOn) this.createLock(activated, lockOn.lockCreator);
    return false;
  }
}
