import type { LockComponent } from '../../components/LockComponent';
import type { Spot } from '../../entities/Spot';
import { pushedState } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

/** What a type of lock does to the entities in its cell. */
export interface LockDescription {
  readonly layers: readonly number[];
  /** The components that are disabled while the lock is closed. */
  readonly components: readonly string[];
  /** The components that are removed when it opens. */
  readonly removeOnUnlock?: readonly string[];
}

export interface LockedSpot extends Spot {
  lock: LockComponent;
}

export interface LockSystemOptions {
  world: World;
  /** The descriptions by lock type. For other types, the fields of the lock component are used. */
  lockTable?: Readonly<Record<string, LockDescription>>;
}

/**
 * Keeps the locks of the board closed: disables the components of locked entities that are new on the board or were
 * loaded. The subclasses close and open locks.
 */
export class LockSystem extends PipelineProcessSystem {
  static readonly STATE_LOCK = pushedState<LockedSpot>(Symbol('LockSystem.STATE_LOCK'));
  static readonly STATE_UNLOCK = pushedState<LockedSpot>(Symbol('LockSystem.STATE_UNLOCK'));

  readonly #lockTable: Readonly<Record<string, LockDescription>>;

  constructor({ world, lockTable = {} }: LockSystemOptions) {
    super({ world });
    this.#lockTable = lockTable;
  }

  override process(): boolean {
    for (const spot of this.world.placed('lock')) this.lock(spot);
    return false;
  }

  /** Sets `STATE_LOCK` only if a component was enabled before. */
  protected lock({ grid, cell, entity }: Readonly<Spot>): void {
    const lock = entity.getComponent('lock');
    if (lock && this.#switch(cell, lock, false))
      this.world.pushState(LockSystem.STATE_LOCK, { grid, cell, entity, lock });
  }

  protected unlock({ grid, cell, entity }: Readonly<Spot>): void {
    const lock = entity.getComponent('lock');
    if (!lock) return;
    const isChanged = this.#switch(cell, lock, true);
    if (lock.removeSelf) entity.removeComponent('lock');
    if (isChanged) this.world.pushState(LockSystem.STATE_UNLOCK, { grid, cell, entity, lock });
  }

  #switch(cell: Spot['cell'], lock: LockComponent, isOpen: boolean): boolean {
    const { layers, components, removeOnUnlock = [] }: LockDescription = this.#lockTable[lock.type] ?? lock;
    let isChanged = false;
    for (const layer of layers) {
      const entity = cell.getEntity(layer);
      if (!entity) continue;
      for (const key of components) {
        const component = entity.getComponent(key);
        if (!component || component.enable === isOpen) continue;
        component.enable = isOpen;
        isChanged = true;
      }
      if (!isOpen) continue;
      for (const key of removeOnUnlock) {
        if (!entity.getComponent(key)) continue;
        entity.removeComponent(key);
        isChanged = true;
      }
    }
    return isChanged;
  }
}
