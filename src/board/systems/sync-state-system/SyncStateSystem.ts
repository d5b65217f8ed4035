import type { StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

/** Keeps a board while nobody plays it. */
export interface SyncAdapter {
  /** What there is, by component of the world. */
  load(): Record<string, unknown> | null;
  save(world: World): void;
}

export interface SyncStateSystemOptions {
  world: World;
  /** Without one, nothing is kept. */
  syncAdapter?: SyncAdapter;
  /** Each of these is worth saving the board. */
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

  /** Some steps of a tutorial start only after the last pass. */
  override postProcess(): void {
    this.process();
  }
}
