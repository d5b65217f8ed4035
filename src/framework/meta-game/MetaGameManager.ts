import type { DI } from '#core/di/DI';
import type { ServiceKey, Services } from '#core/di/Services';
import { EventObject } from '#core/events/EventObject';
import type { MetaGame } from './MetaGame';
import type { MetaModules } from './MetaModules';

type MetaGameKey = { [Key in ServiceKey]: Services[Key] extends MetaGame ? Key : never }[ServiceKey];

export interface MetaGameManagerOptions {
  readonly di: DI;
  /** What the games are built from. */
  readonly metaGamesConfig: readonly MetaGameKey[];
  readonly defaultMetaGameKey?: string;
}

declare module '#core/di/Services' {
  interface Services {
    MetaGameManager: MetaGameManager;
  }
}

/** Builds the meta games and knows which one is played. */
export class MetaGameManager extends EventObject {
  /** With the game that is current now. */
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

  /** New ones at each call. */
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

  /** Those of the game that is played. */
  get modules(): MetaModules {
    if (!this.#current) throw new Error('No meta game is played');
    return this.#current.modules;
  }

  /** Resolves when the game before has been released and this one has taken its place. */
  async setCurrentMetaGame(metaGame: MetaGame): Promise<void> {
    if (metaGame === this.#current) return;
    await this.#current?.release();
    this.#current = metaGame;
    this.events.announce(MetaGameManager.EVENT_CHANGE_CURRENT_META_GAME, metaGame);
  }
}
