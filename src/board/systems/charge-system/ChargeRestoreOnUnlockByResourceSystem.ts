import { UnlockByResourceSystem } from '../lock-system/UnlockByResourceSystem';
import { type ChargeRestoreData, ChargeRestoreSystem } from './ChargeRestoreSystem';

/** Recharges generators that the player has paid for. */
export class ChargeRestoreOnUnlockByResourceSystem extends ChargeRestoreSystem {
  protected override getRestoreData(): ChargeRestoreData[] {
    return this.world.pushed(UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE).flatMap((unlocked) => {
      const charge = unlocked.entity.getEnabledComponent('charge');
      return charge ? [{ ...unlocked, charge, restoreCount: charge.maxPartCount - charge.restored }] : [];
    });
  }
}
