import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    resource: ResourceComponent;
    reduceResourceOnEmit: ReduceResourceOnEmitComponent;
    collectResourceOnTap: CollectResourceOnTapComponent;
  }
}

/** An amount of something the player owns; the type is its spec and name, as in "resources/energy". */
export interface Price {
  type: string;
  amount: number;
}

export abstract class ResourceAmountComponent extends Component implements Price {
  readonly type: string;
  readonly amount: number;

  constructor({ type, amount }: Price) {
    super();
    this.type = type;
    this.amount = amount;
  }
}

/** What the player must hold for something to happen to the entity. */
export abstract class ResourceGoalComponent extends ResourceAmountComponent {
  override serialize(): Price {
    return { type: this.type, amount: this.amount };
  }
}

/** What the entity is worth to the player who collects it. */
export class ResourceComponent extends ResourceAmountComponent {
  static readonly KEY = 'resource';
}

/** What each emit costs the player. */
export class ReduceResourceOnEmitComponent extends ResourceAmountComponent {
  static readonly KEY = 'reduceResourceOnEmit';
}

export class CollectResourceOnTapComponent extends Component {
  static readonly KEY = 'collectResourceOnTap';
}
