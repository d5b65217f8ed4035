import { LockComponent } from '../../components/LockComponent';
import type { LockCreatorRecord } from '../../components/LockCreatorComponents';
import { TimerComponent } from '../../components/TimerComponent';
import {
  UnlockByChargePartRestoreComponent,
  UnlockByTimerComponent,
} from '../../components/UnlockComponents';
import type { Entity } from '../../entities/Entity';

/** Adds a lock to an entity, and the component that will open it. */
export interface EntityLockCreator {
  createLock(entity: Entity, record: LockCreatorRecord): void;
}

/** The lock opens when its timer expires. */
export class TimerLockCreator implements EntityLockCreator {
  createLock(entity: Entity, { lock, timer }: LockCreatorRecord): void {
    entity.addComponent(TimerComponent.KEY, new TimerComponent(timer));
    entity.addComponent(LockComponent.KEY, new LockComponent(lock));
    entity.addComponent(UnlockByTimerComponent.KEY, new UnlockByTimerComponent());
  }
}

/** The lock opens when a part of the charge can be used again. */
export class ChargeSpendLockCreator implements EntityLockCreator {
  createLock(entity: Entity, { lock }: LockCreatorRecord): void {
    entity.addComponent(LockComponent.KEY, new LockComponent(lock));
    entity.addComponent(UnlockByChargePartRestoreComponent.KEY, new UnlockByChargePartRestoreComponent());
  }
}

export class EntityLockFactory implements EntityLockCreator {
  readonly #creators: Readonly<Record<string, EntityLockCreator>>;

  /** The creators are listed by the `type` of lock creator records. */
  constructor({ creators }: { creators: Readonly<Record<string, EntityLockCreator>> }) {
    this.#creators = creators;
  }

  createLock(entity: Entity, record: LockCreatorRecord): void {
    const creator = this.#creators[record.type];
    if (!creator) throw new Error(`Not found EntityLockCreator: ${record.type}`);
    creator.createLock(entity, record);
  }
}
