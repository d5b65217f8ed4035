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

/** The lock opens when a part of the charge can be used again. */
export class UnlockByChargePartRestoreComponent extends SavedMarkerComponent {
  static readonly KEY = 'unlockByChargePartRestore';
}

/** The lock opens when the player has the amount. */
export class UnlockByResourceAmountComponent extends ResourceGoalComponent {
  static readonly KEY = 'unlockByResourceAmount';
}

/** The price for opening the lock falls with the time that is left. */
export class ReduceUnlockByResourceComponent extends SavedMarkerComponent {
  static readonly KEY = 'reduceUnlockByResource';
}
