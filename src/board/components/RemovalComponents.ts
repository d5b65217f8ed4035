import { Component } from '../entities/Component';
import { LimitEmitComponent } from './LimitEmitComponent';
import { ResourceGoalComponent } from './ResourceComponents';
import { SavedMarkerComponent } from './SavedMarkerComponent';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    removeOnTap: RemoveOnTapComponent;
    removeOnActivate: RemoveOnActivateComponent;
    removeOnUnlock: RemoveOnUnlockComponent;
    removeOnTimerExpired: RemoveOnTimerExpiredComponent;
    removeOnMergeNeighbor: RemoveOnMergeNeighborComponent;
    removeOnUnlockNeighbor: RemoveOnUnlockNeighborComponent;
    removeOnResourceAmount: RemoveOnResourceAmountComponent;
    removeOnEmit: RemoveOnEmitComponent;
  }
}

// Each of these components names an event at which its entity is removed from the board.

export class RemoveOnTapComponent extends Component {
  static readonly KEY = 'removeOnTap';
}

export class RemoveOnActivateComponent extends Component {
  static readonly KEY = 'removeOnActivate';
}

export class RemoveOnUnlockComponent extends Component {
  static readonly KEY = 'removeOnUnlock';
}

export class RemoveOnTimerExpiredComponent extends SavedMarkerComponent {
  static readonly KEY = 'removeOnTimerExpired';
}

export class RemoveOnMergeNeighborComponent extends Component {
  static readonly KEY = 'removeOnMergeNeighbor';
}

export class RemoveOnUnlockNeighborComponent extends Component {
  static readonly KEY = 'removeOnUnlockNeighbor';
}

/** Removed when the player has the amount of the resource. */
export class RemoveOnResourceAmountComponent extends ResourceGoalComponent {
  static readonly KEY = 'removeOnResourceAmount';
}

/** Removed when it has no candidates left, or has emitted `maxEmitCount` times. */
export class RemoveOnEmitComponent extends LimitEmitComponent {
  static readonly KEY = 'removeOnEmit';
}
