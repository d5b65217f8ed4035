import { type Price, ResourceAmountComponent } from './ResourceComponents';
import { SavedMarkerComponent } from './SavedMarkerComponent';

/** The lock opens when the entity's timer expires. */
export class UnlockByTimerComponent extends SavedMarkerComponent {
  static readonly KEY = 'unlockByTimer';
}

/** The lock opens when the charge has a part again. */
export class UnlockByChargePartRestoreComponent extends SavedMarkerComponent {
  static readonly KEY = 'unlockByChargePartRestore';
}

/** The lock opens once the player holds the amount. */
export class UnlockByResourceAmountComponent extends ResourceAmountComponent {
  static readonly KEY = 'unlockByResourceAmount';

  override serialize(): Price {
    return { type: this.type, amount: this.amount };
  }
}

/** The price to open the lock shrinks with the time left. */
export class ReduceUnlockByResourceComponent extends SavedMarkerComponent {
  static readonly KEY = 'reduceUnlockByResource';
}
