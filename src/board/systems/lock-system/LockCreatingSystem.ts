import type { LockCreatorRecord } from '../../components/LockCreatorComponents';
import type { Spot } from '../../entities/Spot';
import type { EntityLockFactory } from './EntityLockFactory';
import { LockSystem, type LockSystemOptions } from './LockSystem';

export interface LockCreatingSystemOptions extends LockSystemOptions {
  lockFactory: EntityLockFactory;
}

/** Puts new locks on entities. The subclasses say when. */
export abstract class LockCreatingSystem extends LockSystem {
  readonly #lockFactory: EntityLockFactory;

  constructor({ lockFactory, ...options }: LockCreatingSystemOptions) {
    super(options);
    this.#lockFactory = lockFactory;
  }

  protected createLock(spot: Spot, record: LockCreatorRecord): void {
    const { cell, entity } = spot;
    // Removed in the same pass: its lock would hold whatever has taken its place.
    if (cell.getEntity(entity.layer) !== entity) return;
    this.#lockFactory.createLock(entity, record);
    this.lock(spot);
  }
}
