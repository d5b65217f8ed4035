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

/** What the player gets for the entity. */
export class SaleComponent extends CostComponent {
  static readonly KEY = 'sale';
}

/** Sells what is dropped on it. */
export class SaleOnDropComponent extends Component {
  static readonly KEY = 'saleOnDrop';
}

/** The last sale, as long as it can be undone. */
export class SaleOrderComponent extends Component {
  static readonly KEY = 'saleOrder';

  order: Spot | null = null;
}
