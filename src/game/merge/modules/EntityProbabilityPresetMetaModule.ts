import { isRecord } from '#core/data/records';
import type { StoredPresets } from '../sync/progressSyncHandlers';
import { SyncMetaModule } from './SyncMetaModule';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    entityProbabilityPreset: EntityProbabilityPresetMetaModule;
  }
}

/** Stores how many prepared contents each type of generator has already used. */
export class EntityProbabilityPresetMetaModule extends SyncMetaModule implements StoredPresets {
  readonly #getPresets: () => unknown;
  #states: Readonly<Record<string, number>> = {};

  /** `getPresets` returns the prepared contents of the game by item type. */
  constructor({ getPresets }: { getPresets: () => unknown }) {
    super();
    this.#getPresets = getPresets;
  }

  override async init(saved?: unknown): Promise<void> {
    const keys = Object.keys(this.#getPresets() ?? {});
    const states = isRecord(saved) ? saved : {};
    this.#states = {
      ...Object.fromEntries(keys.map((key) => [key, 0])),
      ...Object.fromEntries(Object.entries(states).filter(isState)),
    };
  }

  override serialize(): Readonly<Record<string, number>> {
    return this.#states;
  }

  getStates(): Readonly<Record<string, number>> {
    return this.#states;
  }

  setState({ entityKey, presetIndex }: { entityKey: string; presetIndex: number }): void {
    if (this.#states[entityKey] === presetIndex) return;
    this.#states = { ...this.#states, [entityKey]: presetIndex };
    this.needSync();
  }
}

const isState = (entry: [string, unknown]): entry is [string, number] => typeof entry[1] === 'number';
