import type { World } from '../../entities/World';
import { EmitSystem } from '../emit-system/EmitSystem';
import { minutesToRestore } from '../timer-system/UpdateUnlockResourceChargeTimerHandler';
import { updateUnlockPrice } from '../timer-system/UpdateUnlockResourceTimerHandler';
import { ChargeRestoreSystem } from './ChargeRestoreSystem';
import type { ChargeHandler } from './ChargeSystem';

/**
 * Updates the price for recharging a generator after every emit, so that it is right when the generator gets
 * locked.
 */
export class UpdateUnlockResourceOnEmitChargeHandler implements ChargeHandler {
  readonly #lockTypes: readonly string[];

  constructor({ lockTypes }: { lockTypes: readonly string[] }) {
    this.#lockTypes = lockTypes;
  }

  handle(world: World): void {
    const changed = [
      ...world.pushed(EmitSystem.STATE_EMIT).map(({ emitterEntity }) => emitterEntity),
      // The timers have set these prices before the parts were restored. After a long absence, they are far too high.
      ...world.pushed(ChargeRestoreSystem.STATE_CHARGE_PART_RESTORED).map(({ entity }) => entity),
    ];
    for (const entity of changed) {
      const minutes = minutesToRestore(entity);
      if (minutes === null) continue;
      for (const lockType of this.#lockTypes) updateUnlockPrice(world, entity, lockType, minutes);
    }
  }
}
