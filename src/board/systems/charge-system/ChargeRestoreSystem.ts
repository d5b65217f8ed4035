import type { ChargeComponent } from '../../components/ChargeComponent';
import type { Spot } from '../../entities/Spot';
import { pushedState } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

export interface ChargeRestoreData extends Spot {
  charge: ChargeComponent;
  /** The largest number of parts to restore. */
  restoreCount: number;
}

export interface ChargeRestoreSystemOptions {
  world: World;
  /** The components whose emit counter is reset when restored parts become usable. */
  limits?: readonly ('lockOnChargeSpend' | 'lockOnEmit' | 'removeOnEmit')[];
}

/** Restores parts of the charge of generators. The subclasses decide when. */
export abstract class ChargeRestoreSystem<
  Data extends ChargeRestoreData = ChargeRestoreData,
> extends PipelineProcessSystem {
  /** Set for all restored parts, even if they cannot be used yet. */
  static readonly STATE_CHARGE_PART_RESTORED = pushedState<Spot>(
    Symbol('ChargeRestoreSystem.STATE_CHARGE_PART_RESTORED'),
  );

  readonly #limits: NonNullable<ChargeRestoreSystemOptions['limits']>;

  constructor({ world, limits = [] }: ChargeRestoreSystemOptions) {
    super({ world });
    this.#limits = limits;
  }

  override process(): boolean {
    const restores = this.getRestoreData();
    for (const data of restores) {
      this.#restore(data);
      this.afterRestore(data);
    }
    return restores.length > 0 && this.world.hasState([ChargeRestoreSystem.STATE_CHARGE_PART_RESTORED]);
  }

  protected abstract getRestoreData(): readonly Data[];

  protected afterRestore(_data: Data): void {}

  #restore({ grid, cell, entity, charge, restoreCount }: Data): void {
    const given = Math.max(0, Math.min(restoreCount, charge.needToRestore));
    if (given > 0) {
      charge.restored += given;
      charge.totalRestored += given;
      if (charge.restored >= charge.restoreLimit) this.#makeUsable(entity, charge, charge.restored);
      const { maxPartCount, partRestoreDurations } = charge;
      if (charge.totalRestored >= maxPartCount * partRestoreDurations.length) charge.totalRestored = 0;
    } else if (charge.needToReset) {
      this.#makeUsable(entity, charge, charge.maxPartCount);
    } else {
      return;
    }
    this.world.pushState(ChargeRestoreSystem.STATE_CHARGE_PART_RESTORED, { grid, cell, entity });
  }

  #makeUsable(entity: Spot['entity'], charge: ChargeComponent, parts: number): void {
    charge.currentPartCount += parts;
    charge.restored = 0;
    for (const key of this.#limits) {
      const limit = entity.getEnabledComponent(key);
      if (limit) limit.currentEmitCount = charge.maxPartCount - charge.currentPartCount;
    }
  }
}
