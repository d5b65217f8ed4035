import type { World } from '../../entities/World';
import { EmitSystem } from '../emit-system/EmitSystem';
import { minutesToRestore } from '../timer-system/UpdateUnlockResourceChargeTimerHandler';
import { updateUnlockPrice } from '../timer-system/UpdateUnlockResourceTimerHandler';
import type { ChargeHandler } from './ChargeSystem';

/** Keeps what it costs to open a spent generator in step with its charge, before it is even locked. */
export class UpdateUnlockResourceOnEmitChargeHandler implements ChargeHandler {
  readonly #lockTypes: readonly string[];

  constructor({ lockTypes }: { lockTypes: readonly string[] }) {
    this.#lockTypes = lockTypes;
  }

  handle(world: World): void {
    for (const { emitterEntity: entity } of world.pushed(EmitSystem.STATE_EMIT)) {
      const minutes = minutesToRestore(entity);
      if (minutes === null) continue;
      for (const lockType of this.#lockTypes) updateUnlockPrice(world, entity, lockType, minutes);
    }
  }
}
