import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    resource: ResourceComponent;
    reduceResourceOnEmit: ReduceResourceOnEmitComponent;
    collectResourceOnTap: CollectResourceOnTapComponent;
  }
}

/** An amount of one of the player's items. The type is its spec and name, such as "resources/energy". */
export interface Price {
  type: string;
  amount: number;
}

abstract class ResourceAmountComponent extends Component implements Price {
  readonly type: string;
  readonly amount: number;

  constructor({ type, amount }: Price) {
    super();
    this.type = type;
    this.amount = amount;
  }
}

/** An amount that the player must have before something happens to the entity. */
export abstract class ResourceGoalComponent extends ResourceAmountComponent {
  override serialize(): Price {
    return { type: this.type, amount: this.amount };
  }
}

/** What the player gets for collecting the entity. */
export class ResourceComponent extends ResourceAmountComponent {
  static readonly KEY = 'resource';
}

/** What the player pays for each emit. */
export class ReduceResourceOnEmitComponent extends ResourceAmountComponent {
  static readonly KEY = 'reduceResourceOnEmit';
}

export class CollectResourceOnTapComponent extends Component {
  static readonly KEY = 'collectResourceOnTap';
}
