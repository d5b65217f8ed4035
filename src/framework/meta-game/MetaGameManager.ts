import type { DI } from '#core/di/DI';
import type { ServiceKey, Services } from '#core/di/Services';
import { EventObject } from '#core/events/EventObject';
import type { MetaGame } from './MetaGame';
import type { MetaModules } from './MetaModules';

type MetaGameKey = { [Key in ServiceKey]: Services[Key] extends MetaGame ? Key : never }[ServiceKey];

export interface MetaGameManagerOptions {
  readonly di: DI;
  /** Services that create the games. */
  readonly metaGamesConfig: readonly MetaGameKey[];
  readonly defaultMetaGameKey?: string;
}

declare module '#core/di/Services' {
  interface Services {
    MetaGameManager: MetaGameManager;
  }
}

/** Creates the meta games, and keeps the current one. */
export class MetaGameManager extends EventObject {
  /** Announced with the new current game. */
  static readonly EVENT_CHANGE_CURRENT_META_GAME = 'changeCurrentMetaGame';

  readonly #options: MetaGameManagerOptions;
  #metaGames: readonly MetaGame[] = [];
  #current: MetaGame | null = null;

  constructor(options: MetaGameManagerOptions) {
    super();
    this.#options = options;
  }

  get metaGames(): readonly MetaGame[] {
    return this.#metaGames;
  }

  /** Replaces the games of an earlier call. */
  createMetaGames(): void {
    const { di, metaGamesConfig } = this.#options;
    this.#metaGames = metaGamesConfig.map((key) => di.create(key));
  }

  async init(): Promise<void> {
    await Promise.all(this.#metaGames.map((metaGame) => metaGame.init()));
  }

  getMetaGame(key = this.#options.defaultMetaGameKey): MetaGame | null {
    return this.#metaGames.find((metaGame) => metaGame.key === key) ?? null;
  }

  getCurrentMetaGame(): MetaGame | null {
    return this.#current;
  }

  /** The modules of the current game. */
  get modules(): MetaModules {
    if (!this.#current) throw new Error('No meta game is played');
    return this.#current.modules;
  }

  /** Resolves when the previous game has been released, and this one is current. */
  async setCurrentMetaGame(metaGame: MetaGame): Promise<void> {
    if (metaGame === this.#current) return;
    await this.#current?.release();
    this.#current = metaGame;
    this.events.announce(MetaGameManager.EVENT_CHANGE_CURRENT_META_GAME, metaGame);
  }
}
