import type { World } from '../../entities/World';
import { DestroySystem } from '../DestroySystem';

/** Ends the time in which the last sale can be undone. The sold item's view would otherwise take the touches of its cell. */
export function makeSaleFinal(world: World): void {
  const saleOrder = world.getComponent('saleOrder');
  if (!saleOrder?.order) return;
  world.pushState(DestroySystem.STATE_DESTROY, saleOrder.order);
  saleOrder.order = null;
}
