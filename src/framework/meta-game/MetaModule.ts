import { isRecord } from '#core/data/records';
import type { EventEmitter, EventsOf } from '#core/events/EventEmitter';
import { EventObject } from '#core/events/EventObject';
import type { MenuGenerator, MenuItems } from '../dev-console/MenuItem';
import type { LoadTask } from '../loading/LoadTask';

/** The parts of a game that its modules use. */
export interface ModuleOwner {
  readonly key: string;
  readonly scene: string;
}

/** Adds the menu of a module to the developer console. */
export interface ModuleMenuGenerator extends MenuGenerator {
  setModule(module: MetaModule): void;
}

export interface MetaModuleOptions {
  readonly devConsoleMenuGenerator?: ModuleMenuGenerator;
}

/**
 * A part of the player's progress, saved as one value. The module changes its state and says so with `emitChange`;
 * the game then saves what `serialize` returns, and hands it to `init` at the next start.
 */
export class MetaModule extends EventObject {
  /** A module with events of its own repeats this line with its name. */
  declare readonly events: EventEmitter<EventsOf<typeof MetaModule>>;

  /** Announced when there is something to save. */
  static readonly EVENT_CHANGE = 'change';
  /** Announced after a reset. The module can then be saved even if it could not be loaded before. */
  static readonly EVENT_RESET = 'reset';

  #metaGame: ModuleOwner | null = null;
  readonly #menu: ModuleMenuGenerator | undefined;

  constructor({ devConsoleMenuGenerator }: MetaModuleOptions = {}) {
    super();
    this.#menu = devConsoleMenuGenerator;
    this.#menu?.setModule(this);
  }

  getMetaGame(): ModuleOwner | null {
    return this.#metaGame;
  }

  setMetaGame(metaGame: ModuleOwner): void {
    this.#metaGame = metaGame;
  }

  async beforeInit(): Promise<void> {}

  /**
   * Gets what `serialize` returned, or `undefined` at the first start. If `init` returns a value, the module
   * is saved. If it rejects, the module is not saved from then on, so that the stored progress is not lost.
   */
  async init(saved?: unknown): Promise<unknown> {
    return saved;
  }

  /** Called when all modules are loaded and can be looked up. An error here ends the start of the game. */
  async afterInit(): Promise<void> {}

  /** Returns load tasks that must be done before the game's scene opens. */
  async getDataToLoad(): Promise<readonly LoadTask[]> {
    return [];
  }

  async release(): Promise<void> {}

  emitChange(): void {
    this.events.announce(MetaModule.EVENT_CHANGE);
  }

  /** Whether a stored value can be one of this module. If not, the device's copy of the progress counts as damaged. */
  canRead(saved: unknown): boolean {
    return isRecord(saved);
  }

  /** Returns data for JSON, or `undefined` if there is nothing to save. */
  serialize(): unknown {
    return undefined;
  }

  /** Deletes the part of the state that is not saved. */
  resetState(): void {}

  /** Deletes the module's progress. */
  async reset(): Promise<void> {
    this.events.announce(MetaModule.EVENT_RESET);
  }

  getDevConsoleItems(): MenuItems {
    return this.#menu?.generate() ?? {};
  }
}
