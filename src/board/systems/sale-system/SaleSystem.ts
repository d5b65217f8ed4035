import type { SaleComponent } from '../../components/SaleComponents';
import type { Spot } from '../../entities/Spot';
import { setState, type StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { EmptyCellRetriever } from '../../retrievers/EmptyCellRetriever';
import type { ResourceAdapter } from '../ResourceAdapter';
import { PipelineProcessSystem } from '../System';
import { makeSaleFinal } from './makeSaleFinal';

export interface SaleSystemOptions {
  world: World;
  resourceAdapter: ResourceAdapter;
  /** States after which the last sale cannot be undone. */
  resetStates?: readonly StateName[];
}

/** Sells entities, and undoes the last sale on request. */
export class SaleSystem extends PipelineProcessSystem {
  static readonly STATE_DO_SALE = setState<Spot>(Symbol('SaleSystem.STATE_DO_SALE'));
  static readonly STATE_DO_UNDO_SALE = setState(Symbol('SaleSystem.STATE_DO_UNDO_SALE'));
  static readonly STATE_SALE = setState<Spot & { sale: SaleComponent }>(Symbol('SaleSystem.STATE_SALE'));
  static readonly STATE_UNDO_SALE = setState<Spot>(Symbol('SaleSystem.STATE_UNDO_SALE'));

  readonly #resourceAdapter: ResourceAdapter;
  readonly #resetStates: readonly StateName[];

  constructor({ world, resourceAdapter, resetStates = [] }: SaleSystemOptions) {
    super({ world });
    this.#resourceAdapter = resourceAdapter;
    this.#resetStates = resetStates;
  }

  override process(): boolean {
    this.#sell();
    this.#undo();
    const isChanged = this.world.hasState([SaleSystem.STATE_SALE, SaleSystem.STATE_UNDO_SALE]);
    if (!isChanged && this.world.hasState(this.#resetStates)) makeSaleFinal(this.world);
    return isChanged;
  }

  #sell(): void {
    const spot = this.world.getState(SaleSystem.STATE_DO_SALE)?.data;
    if (!spot) return;
    const { grid, cell, entity } = spot;
    const sale = entity.getEnabledComponent('sale');
    if (sale && this.#resourceAdapter.add(sale.resource, sale.cost)) {
      makeSaleFinal(this.world);
      const saleOrder = this.world.getComponent('saleOrder');
      if (saleOrder) saleOrder.order = { grid, cell, entity };
      if (cell.getEntity(entity.layer) === entity) cell.setEntity(null, entity.layer);
      this.world.setState(SaleSystem.STATE_SALE, { grid, cell, entity, sale });
    } else if (!cell.getEntity(entity.layer)) {
      // The item was dragged, so it is in no cell. Put it back.
      cell.setEntity(entity);
    }
  }

  #undo(): void {
    const saleOrder = this.world.getComponent('saleOrder');
    if (!saleOrder?.order || !this.world.hasState([SaleSystem.STATE_DO_UNDO_SALE])) return;
    const { grid, cell, entity } = saleOrder.order;
    const sale = entity.getEnabledComponent('sale');
    // The cell of the item, or the nearest one if that is occupied by now.
    const [[free] = []] = new EmptyCellRetriever({ cell, limit: 1 }).retrieve(grid);
    if (!sale || !free || !this.#resourceAdapter.substract(sale.resource, sale.cost))
      return makeSaleFinal(this.world);
    saleOrder.order = null;
    free.setEntity(entity);
    this.world.setState(SaleSystem.STATE_UNDO_SALE, { grid, cell: free, entity });
  }
}
