import { pushedState, setState } from '../../entities/State';
import type { ResourceAdapter } from '../ResourceAdapter';
import { type LockedSpot, LockSystem, type LockSystemOptions } from './LockSystem';

export interface UnlockByResourceAmountSystemOptions extends LockSystemOptions {
  resourceAdapter: ResourceAdapter;
}

/** Opens locks when the player has enough of a resource. The player keeps it. */
export class UnlockByResourceAmountSystem extends LockSystem {
  static readonly STATE_DO_UNLOCK = setState(Symbol('UnlockByResourceAmountSystem.STATE_DO_UNLOCK'));
  static override readonly STATE_UNLOCK = pushedState<LockedSpot>(
    Symbol('UnlockByResourceAmountSystem.STATE_UNLOCK'),
  );
  static readonly STATE_NO_RESOURCE = pushedState<LockedSpot>(
    Symbol('UnlockByResourceAmountSystem.STATE_NO_RESOURCE'),
  );

  readonly #resourceAdapter: ResourceAdapter;

  constructor({ resourceAdapter, ...options }: UnlockByResourceAmountSystemOptions) {
    super(options);
    this.#resourceAdapter = resourceAdapter;
  }

  override process(): boolean {
    if (!this.world.hasState([UnlockByResourceAmountSystem.STATE_DO_UNLOCK])) return false;
    for (const { grid, cell, entity, component } of this.world.placed('unlockByResourceAmount')) {
      const lock = entity.getEnabledComponent('lock');
      if (!lock || !component.enable) continue;
      const isOpen = component.amount <= this.#resourceAdapter.get(component.type);
      if (isOpen) this.unlock({ grid, cell, entity });
      const { STATE_UNLOCK, STATE_NO_RESOURCE } = UnlockByResourceAmountSystem;
      this.world.pushState(isOpen ? STATE_UNLOCK : STATE_NO_RESOURCE, { grid, cell, entity, lock });
    }
    return false;
  }
}
