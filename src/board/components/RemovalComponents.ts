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

// Each says when its entity leaves the board.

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

/** When the player holds the amount. */
export class RemoveOnResourceAmountComponent extends ResourceGoalComponent {
  static readonly KEY = 'removeOnResourceAmount';
}

/** When it has emitted all it can, or as often as it may. */
export class RemoveOnEmitComponent extends LimitEmitComponent {
  static readonly KEY = 'removeOnEmit';
}
