import type { LockCreatorRecord } from '../../components/LockCreatorComponents';
import type { Spot } from '../../entities/Spot';
import type { EntityLockFactory } from './EntityLockFactory';
import { LockSystem, type LockSystemOptions } from './LockSystem';

export interface LockCreatingSystemOptions extends LockSystemOptions {
  lockFactory: EntityLockFactory;
}

/** Adds locks to entities. The subclasses decide when. */
export abstract class LockCreatingSystem extends LockSystem {
  readonly #lockFactory: EntityLockFactory;

  constructor({ lockFactory, ...options }: LockCreatingSystemOptions) {
    super(options);
    this.#lockFactory = lockFactory;
  }

  protected createLock(spot: Spot, record: LockCreatorRecord): void {
    const { cell, entity } = spot;
    // The entity was removed in this pass. The lock would act on whatever is in its cell now.
    if (cell.getEntity(entity.layer) !== entity) return;
    this.#lockFactory.createLock(entity, record);
    this.lock(spot);
  }
}
