import { TimerComponent } from '../../components/TimerComponent';
import type { World } from '../../entities/World';
import type { EmitTrigger } from '../emit-system/EmitData';
import { EmitSystem } from '../emit-system/EmitSystem';
import { type ChargeHandler, ChargeSystem } from './ChargeSystem';

/** Uses one part of the charge for every emit, and starts the timer that restores it. */
export class SpendChargePartOnEmiteChargeHandler implements ChargeHandler {
  readonly #triggers: readonly EmitTrigger[];

  constructor({ triggers }: { triggers: readonly EmitTrigger[] }) {
    this.#triggers = triggers;
  }

  handle(world: World): void {
    for (const { grid, trigger, emitterCell: cell, emitterEntity: entity } of world.pushed(
      EmitSystem.STATE_EMIT,
    )) {
      const charge = entity.getEnabledComponent('charge');
      if (!this.#triggers.includes(trigger) || !charge || charge.currentPartCount === 0) continue;

      // A timer that runs while the charge is full lowers the charge number. Replace it by one that restores the
      // part.
      if (charge.needToRestore === 0) entity.removeComponent('timer');
      charge.currentPartCount--;
      if (!entity.hasEnabledComponent('timer')) {
        const duration = charge.currentPartRestoreDuration ?? 0;
        entity.addComponent(TimerComponent.KEY, new TimerComponent({ duration }));
      }
      if (charge.currentPartCount === 0)
        world.pushState(ChargeSystem.STATE_CHARGE_SPENT, { grid, cell, entity });
    }
  }
}
