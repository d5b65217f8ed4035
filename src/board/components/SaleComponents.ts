import { Component } from '../entities/Component';
import type { Spot } from '../entities/Spot';
import { CostComponent } from './CostComponent';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    sale: SaleComponent;
    saleOnDrop: SaleOnDropComponent;
    saleOrder: SaleOrderComponent;
  }
}

/** What the player gets for selling the entity. */
export class SaleComponent extends CostComponent {
  static readonly KEY = 'sale';
}

/** The player sells what they drop on this entity. */
export class SaleOnDropComponent extends Component {
  static readonly KEY = 'saleOnDrop';
}

/** The last sale, while it can still be undone. */
export class SaleOrderComponent extends Component {
  static readonly KEY = 'saleOrder';

  order: Spot | null = null;
}
