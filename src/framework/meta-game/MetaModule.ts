import { EventObject } from '#core/events/EventObject';
import type { MenuGenerator, MenuItems } from '../dev-console/MenuItem';
import type { LoadTask } from '../loading/LoadTask';

/** What a module can tell of the game that it belongs to. */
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
  /** There is something to save. */
  static readonly EVENT_CHANGE = 'change';
  /** What the module holds is whole again, whatever went wrong when it was loaded. */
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
   * Takes up what was saved: `undefined` at the first start, else what `serialize` once returned. A value in return
   * asks for a first save. A module that rejects is not saved, so that what is stored outlives the fault.
   */
  async init(saved?: unknown): Promise<unknown> {
    return saved;
  }

  /** All modules are loaded, and may be looked up. A failure here ends the start of the game. */
  async afterInit(): Promise<void> {}

  /** Asked before the scene of the game opens. */
  async getDataToLoad(): Promise<readonly LoadTask[]> {
    return [];
  }

  async release(): Promise<void> {}

  emitChange(): void {
    this.events.announce(MetaModule.EVENT_CHANGE);
  }

  /** Something that can be written as JSON; `undefined` when there is nothing to save. */
  serialize(): unknown {
    return undefined;
  }

  /** Forgets what is not saved. */
  resetState(): void {}

  /** Begins the progress anew. */
  async reset(): Promise<void> {
    this.events.announce(MetaModule.EVENT_RESET);
  }

  getDevConsoleItems(): MenuItems {
    return this.#menu?.generate() ?? {};
  }
}
