import { ResourceGoalComponent } from './ResourceComponents';
import { SavedMarkerComponent } from './SavedMarkerComponent';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    unlockByTimer: UnlockByTimerComponent;
    unlockByChargePartRestore: UnlockByChargePartRestoreComponent;
    unlockByResourceAmount: UnlockByResourceAmountComponent;
    reduceUnlockByResource: ReduceUnlockByResourceComponent;
  }
}

/** The lock opens when the entity's timer expires. */
export class UnlockByTimerComponent extends SavedMarkerComponent {
  static readonly KEY = 'unlockByTimer';
}

/** The lock opens when the charge has a part again. */
export class UnlockByChargePartRestoreComponent extends SavedMarkerComponent {
  static readonly KEY = 'unlockByChargePartRestore';
}

/** The lock opens once the player holds the amount. */
export class UnlockByResourceAmountComponent extends ResourceGoalComponent {
  static readonly KEY = 'unlockByResourceAmount';
}

/** The price to open the lock shrinks with the time left. */
export class ReduceUnlockByResourceComponent extends SavedMarkerComponent {
  static readonly KEY = 'reduceUnlockByResource';
}
