import type { Spot } from '../../entities/Spot';
import { pushedState } from '../../entities/State';
import { ChargeRestoreSystem } from '../charge-system/ChargeRestoreSystem';
import { LockSystem } from './LockSystem';

/** Opens the lock of a generator when a part of its charge can be used again. */
export class UnlockByChargePartRestoreSystem extends LockSystem {
  static readonly STATE_UNLOCK_BY_CHARGE_PART_RESTORE = pushedState<Spot>(
    Symbol('UnlockByChargePartRestoreSystem.STATE_UNLOCK_BY_CHARGE_PART_RESTORE'),
  );

  override process(): boolean {
    for (const spot of this.world.pushed(ChargeRestoreSystem.STATE_CHARGE_PART_RESTORED)) {
      const { entity } = spot;
      const charge = entity.getEnabledComponent('charge');
      if (!entity.hasEnabledComponent('unlockByChargePartRestore') || !charge?.currentPartCount) continue;
      entity.removeComponent('unlockByChargePartRestore');
      this.unlock(spot);
      this.world.pushState(UnlockByChargePartRestoreSystem.STATE_UNLOCK_BY_CHARGE_PART_RESTORE, spot);
    }
    return false;
  }
}
