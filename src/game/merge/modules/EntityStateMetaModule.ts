import { isRecord } from '#core/data/records';
import type { EventEmitter, EventsOf } from '#core/events/EventEmitter';
import { SyncMetaModule } from './SyncMetaModule';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    entityState: EntityStateMetaModule;
  }
}

/** Flags of an item type. */
export const EntityState = {
  /** The type has been on the board, and not in a web. */
  Opened: 2,
  /** The player has taken the reward for finding it. */
  RewardedOpened: 4,
} as const;

/** Stores for each item type whether the player has had it and taken the reward for that. */
export class EntityStateMetaModule extends SyncMetaModule {
  declare readonly events: EventEmitter<EventsOf<typeof EntityStateMetaModule>>;
  /** Announced with the `entity` type that is new to the player. */
  static readonly EVENT_ADD_NEW_ENTITY = 'EntityStateMetaModule.EVENT_ADD_NEW_ENTITY';

  readonly #states = new Map<string, number>();

  override async init(saved?: unknown): Promise<void> {
    if (!isRecord(saved)) return this.needSync();
    for (const [type, state] of Object.entries(saved)) {
      if (typeof state === 'number') this.#states.set(type, state);
      else {
        console.warn(`Value is not number by key '${type}':`, state);
        // Save the states again without the damaged one, so that the next start gives no warning.
        this.needSync();
      }
    }
  }

  override serialize(): Record<string, number> {
    return Object.fromEntries(this.#states);
  }

  getState(type: string): number {
    return this.#states.get(type) ?? 0;
  }

  /** Whether the type has one of the flags. */
  hasState(type: string, flags: number): boolean {
    return (this.getState(type) & flags) !== 0;
  }

  addState(type: string, flags: number): void {
    const state = this.getState(type) | flags;
    if (state === this.#states.get(type)) return;
    const isNew = !this.#states.has(type);
    this.#states.set(type, state);
    if (isNew) this.events.announce(EntityStateMetaModule.EVENT_ADD_NEW_ENTITY, { entity: type });
    this.needSync();
    this.sync();
  }

  override async reset(): Promise<void> {
    this.#states.clear();
    this.sync(true);
    await super.reset();
  }
}
