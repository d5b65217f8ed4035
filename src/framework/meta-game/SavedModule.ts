import type { PlainRecord } from '#core/data/records';
import { inBackground } from '../inBackground';
import { MetaModule } from './MetaModule';

/**
 * Saves a module at each of its changes, but never while it is only half loaded: what it holds then would take the
 * place of the player's progress.
 */
export class SavedModule {
  #state: 'half loaded' | 'whole' | 'over' = 'half loaded';
  #hasChanged = false;

  constructor(
    private readonly key: string,
    private readonly module: MetaModule,
    private readonly save: (modules: object) => Promise<unknown>,
  ) {
    module.events.on(MetaModule.EVENT_CHANGE, this.#onChange, this);
    module.events.on(MetaModule.EVENT_RESET, this.#onWhole, this);
  }

  /** The values are those of all modules. A module that cannot take up what was saved is logged, and not saved until it is reset. */
  async load(values: PlainRecord): Promise<void> {
    const saved = values[this.key];
    try {
      const value = await this.module.init(saved ?? undefined);
      if (value && !saved) this.#hasChanged = true;
      this.#onWhole();
    } catch (error) {
      console.error(`Not loaded: ${this.key}`, error);
    }
  }

  end(): void {
    this.#state = 'over';
    this.module.events.remove(null, null, this);
  }

  #onChange(): void {
    if (this.#state !== 'whole') {
      this.#hasChanged = true;
      return;
    }
    const value = this.module.serialize();
    // Stored, "nothing" would pass for damage at the next start.
    if (value !== undefined) inBackground(this.save({ [this.key]: value }));
  }

  #onWhole(): void {
    if (this.#state === 'over') return;
    this.#state = 'whole';
    if (this.#hasChanged) this.#onChange();
    this.#hasChanged = false;
  }
}
