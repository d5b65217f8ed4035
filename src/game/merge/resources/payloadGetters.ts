import type { World } from '#board/entities/World';
import { UnlockByResourceSystem } from '#board/systems/lock-system/UnlockByResourceSystem';
import { ReduceResourceSystem } from '#board/systems/resource-system/ReduceResourceSystem';
import { type MergeLockType, MergeLockTypes } from '../boardNames';

/** Tells analytics where a change of the player's resources came from. */
export interface ResourcePayload {
  readonly sourced: string;
}

export interface PayloadGetter {
  get(): ResourcePayload | null;
}

/** The source of an emit's cost is the type of the generator. */
export class ReduceResourcePayloadGetter implements PayloadGetter {
  readonly #world: World;

  constructor({ world }: { world: World }) {
    this.#world = world;
  }

  get(): ResourcePayload | null {
    const latest = this.#world.pushed(ReduceResourceSystem.STATE_REDUCE_RESOURCE).at(-1);
    return latest ? { sourced: latest.entity.type } : null;
  }
}

/** Only for this type of item does opening a "task" lock have a source. */
const DELIVERY = 'delivery-1';

const unlockSources: Readonly<Partial<Record<string, string>>> = {
  [MergeLockTypes.Web]: 'remove_web',
  [MergeLockTypes.Timer]: 'timer_acceleration',
  [MergeLockTypes.DelayTimer]: 'timer_acceleration',
  [MergeLockTypes.LockByTimer]: 'timer_acceleration',
  [MergeLockTypes.LockByChargeSpend]: 'generator_fast_charge',
  [MergeLockTypes.Bubble]: 'bubble_open',
  [MergeLockTypes.Task]: 'delivery',
} satisfies Partial<Record<MergeLockType, string>>;

/** The source of an unlock's cost is the kind of lock and the type of the item. */
export class UnlockByResourcePayloadGetter implements PayloadGetter {
  readonly #world: World;

  constructor({ world }: { world: World }) {
    this.#world = world;
  }

  get(): ResourcePayload | null {
    const request = this.#world.getState(UnlockByResourceSystem.STATE_DO_UNLOCK_BY_RESOURCE)?.data;
    const lock = request?.entity.getEnabledComponent('lock');
    if (!request || !lock) return null;
    const { type } = request.entity;
    const source = lock.type === MergeLockTypes.Task && type !== DELIVERY ? null : unlockSources[lock.type];
    return source ? { sourced: `${source}:${type}` } : null;
  }
}
