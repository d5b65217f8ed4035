import type { TutorialOptions } from '#board/components/TutorialComponent';
import type { World } from '#board/entities/World';
import type { SyncAdapter } from '#board/systems/sync-state-system/SyncStateSystem';

/** A part of the player's progress. */
interface StoredProgress {
  isSynced(): boolean;
  sync(): void;
}

export interface StoredOrders extends StoredProgress {
  getOrderInfo(): unknown;
  setOrderInfo(info: unknown): void;
}

export class OrderSyncHandler implements SyncAdapter {
  readonly #orders: StoredOrders;

  constructor({ orders }: { orders: StoredOrders }) {
    this.#orders = orders;
  }

  load() {
    return this.#orders.isSynced() ? { tasks: this.#orders.getOrderInfo() } : null;
  }

  save(world: World): void {
    const info = world.getComponent('tasks')?.serialize();
    if (!info) return;
    this.#orders.setOrderInfo(info);
    this.#orders.sync();
  }
}

export interface StoredTutorials extends StoredProgress {
  getTutorialState(): TutorialOptions | null;
  setTutorialState(state: TutorialOptions): void;
  addCompleted(key: string): void;
}

export class TutorialSyncHandler implements SyncAdapter {
  readonly #tutorials: StoredTutorials;

  constructor({ tutorials }: { tutorials: StoredTutorials }) {
    this.#tutorials = tutorials;
  }

  load() {
    return this.#tutorials.isSynced() ? { tutorial: this.#tutorials.getTutorialState() } : null;
  }

  save(world: World): void {
    const state = world.getComponent('tutorial')?.serialize();
    if (!state?.key) return;
    this.#tutorials.setTutorialState(state);
    if (state.isComplete) this.#tutorials.addCompleted(state.key);
    this.#tutorials.sync();
  }
}

export interface StoredPresets extends StoredProgress {
  getStates(): Readonly<Record<string, number>>;
  setState(state: { entityKey: string; presetIndex: number }): void;
}

export class EntityProbabilityPresetSyncHandler implements SyncAdapter {
  readonly #presets: StoredPresets;

  constructor({ presets }: { presets: StoredPresets }) {
    this.#presets = presets;
  }

  load() {
    return this.#presets.isSynced()
      ? { entityProbabilityPreset: { entityPreset: { ...this.#presets.getStates() } } }
      : null;
  }

  save(world: World): void {
    const saved = world.getComponent('entityProbabilityPreset')?.serialize();
    if (!saved) return;
    for (const [entityKey, presetIndex] of Object.entries(saved.entityPreset))
      this.#presets.setState({ entityKey, presetIndex });
    this.#presets.sync();
  }
}
