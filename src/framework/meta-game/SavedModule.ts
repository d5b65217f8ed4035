import type { PlainRecord } from '#core/data/records';
import { inBackground } from '../inBackground';
import { MetaModule } from './MetaModule';

/**
 * Saves a module at each of its changes. Before the module is completely loaded it is not saved, since it would
 * overwrite the player's progress.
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

  /**
   * `values` contains the saved values of all modules. If the module cannot read its own, the error is logged, and the
   * module is not saved until it is reset.
   */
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
    // The next start would take a stored `undefined` for a damaged value.
    if (value !== undefined) inBackground(this.save({ [this.key]: value }));
  }

  #onWhole(): void {
    if (this.#state === 'over') return;
    this.#state = 'whole';
    if (this.#hasChanged) this.#onChange();
    this.#hasChanged = false;
  }
}
