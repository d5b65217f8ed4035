import type { ChargeComponent } from '../../components/ChargeComponent';
import { ChargeSystem } from '../charge-system/ChargeSystem';
import { LockCreatingSystem } from './LockCreatingSystem';

/** Locks a generator whose charge is used up until it is restored. If that takes no time, recharges it at once. */
export class LockOnChargeSpendSystem extends LockCreatingSystem {
  override process(): boolean {
    for (const spent of this.world.pushed(ChargeSystem.STATE_CHARGE_SPENT)) {
      const lockOn = spent.entity.getEnabledComponent('lockOnChargeSpend');
      const charge = spent.entity.getEnabledComponent('charge');
      if (!lockOn) continue;
      if (charge?.currentPartRestoreDuration === 0) {
        refill(charge);
        lockOn.currentEmitCount = 0;
      } else {
        this.createLock(spent, lockOn.lockCreator);
      }
    }
    return false;
  }
}

/** Restores the whole charge. The charge number rises, so that the next time may take longer. */
function refill(charge: ChargeComponent): void {
  charge.totalRestored = (charge.currentChargeNumber + 1) * charge.maxPartCount;
  charge.currentPartCount = charge.maxPartCount;
  charge.restored = 0;
}
