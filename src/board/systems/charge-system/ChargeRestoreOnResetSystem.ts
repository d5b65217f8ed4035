import type { StateName } from '../../entities/State';
import {
  type ChargeRestoreData,
  ChargeRestoreSystem,
  type ChargeRestoreSystemOptions,
} from './ChargeRestoreSystem';

export interface ChargeRestoreOnResetSystemOptions extends ChargeRestoreSystemOptions {
  triggerStates: readonly StateName[];
}

/** Recharges generators whose parts were all restored, but never became usable. */
export class ChargeRestoreOnResetSystem extends ChargeRestoreSystem {
  readonly #triggerStates: readonly StateName[];

  constructor({ triggerStates, ...options }: ChargeRestoreOnResetSystemOptions) {
    super(options);
    this.#triggerStates = triggerStates;
  }

  protected override getRestoreData(): ChargeRestoreData[] {
    if (!this.world.hasState(this.#triggerStates)) return [];
    return this.world
      .placed('charge')
      .filter(({ component }) => component.enable && component.needToReset)
      .map(({ component: charge, ...spot }) => ({ ...spot, charge, restoreCount: charge.maxPartCount }));
  }
}
