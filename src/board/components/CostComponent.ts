import { Component } from '../entities/Component';

export interface CostOptions {
  resource: string;
  cost: number;
}

/** A price in one of the player's resources, named by spec and name. */
export abstract class CostComponent extends Component {
  readonly resource: string;
  readonly cost: number;

  constructor({ resource, cost }: CostOptions) {
    super();
    this.resource = resource;
    this.cost = cost;
  }
}
