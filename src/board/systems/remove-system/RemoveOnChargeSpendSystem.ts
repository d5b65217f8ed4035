import type { Spot } from '../../entities/Spot';
import { pushedState } from '../../entities/State';
import { ChargeSystem } from '../charge-system/ChargeSystem';
import { RemovalSystem } from './RemovalSystem';

/** Removes a generator when its charge is used up and never restored. */
export class RemoveOnChargeSpendSystem extends RemovalSystem {
  static readonly STATE_REMOVE_ON_CHARGE_SPEND = pushedState<Spot>(
    Symbol('RemoveOnChargeSpendSystem.STATE_REMOVE_ON_CHARGE_SPEND'),
  );

  override process(): boolean {
    const spent = this.world.pushed(ChargeSystem.STATE_CHARGE_SPENT);
    this.remove(
      spent.filter(({ entity }) => entity.getComponent('charge')?.partRestoreDurations.length === 0),
      RemoveOnChargeSpendSystem.STATE_REMOVE_ON_CHARGE_SPEND,
    );
    return false;
  }
}
