import type { Spot } from '../../entities/Spot';
import { pushedState, setState } from '../../entities/State';
import type { ResourceAdapter } from '../ResourceAdapter';
import { type LockedSpot, LockSystem, type LockSystemOptions } from './LockSystem';

export interface UnlockByResourceSystemOptions extends LockSystemOptions {
  resourceAdapter: ResourceAdapter;
}

/** Opens a lock that the player pays for. */
export class UnlockByResourceSystem extends LockSystem {
  static readonly STATE_DO_UNLOCK_BY_RESOURCE = setState<Spot>(
    Symbol('UnlockByResourceSystem.STATE_DO_UNLOCK_BY_RESOURCE'),
  );
  static readonly STATE_UNLOCK_BY_RESOURCE = pushedState<LockedSpot>(
    Symbol('UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE'),
  );
  static readonly STATE_NO_RESOURCE = setState<LockedSpot>(
    Symbol('UnlockByResourceSystem.STATE_NO_RESOURCE'),
  );

  readonly #resourceAdapter: ResourceAdapter;

  constructor({ resourceAdapter, ...options }: UnlockByResourceSystemOptions) {
    super(options);
    this.#resourceAdapter = resourceAdapter;
  }

  override process(): boolean {
    const request = this.world.getState(UnlockByResourceSystem.STATE_DO_UNLOCK_BY_RESOURCE)?.data;
    const lock = request?.entity.getEnabledComponent('lock');
    const prices = request?.entity.getEnabledComponent('unlockByResource');
    if (!request || !lock || !prices) return false;

    const price = prices.getUnlockResource(lock.type);
    if (price && price.amount <= this.#resourceAdapter.get(price.type)) {
      // Pay before the lock is removed: the payload for analytics names its type.
      this.#resourceAdapter.substract(price.type, price.amount);
      this.unlock(request);
      this.world.pushState(UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE, { ...request, lock });
    } else {
      this.world.setState(UnlockByResourceSystem.STATE_NO_RESOURCE, { ...request, lock });
    }
    return false;
  }
}
