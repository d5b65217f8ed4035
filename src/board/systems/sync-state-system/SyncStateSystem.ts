import type { StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

/** Saves and loads boards. */
export interface SyncAdapter {
  /** Returns the saved data by the key of the world component, or null. */
  load(): Record<string, unknown> | null;
  save(world: World): void;
}

export interface SyncStateSystemOptions {
  world: World;
  /** Without it, the board is not saved. */
  syncAdapter?: SyncAdapter;
  /** States after which the board is saved. */
  syncStates: readonly StateName[];
}

export class SyncStateSystem extends PipelineProcessSystem {
  readonly #syncAdapter: SyncAdapter | undefined;
  readonly #syncStates: readonly StateName[];

  constructor({ world, syncAdapter, syncStates }: SyncStateSystemOptions) {
    super({ world });
    this.#syncAdapter = syncAdapter;
    this.#syncStates = syncStates;
  }

  load(): Record<string, unknown> | null {
    return this.#syncAdapter?.load() ?? null;
  }

  save(): void {
    this.#syncAdapter?.save(this.world);
  }

  override process(): boolean {
    if (this.world.hasState(this.#syncStates)) this.save();
    return false;
  }

  /** Checks the states again, because `TutorialSystem` sets some of them only after the last pass. */
  override postProcess(): void {
    this.process();
  }
}
