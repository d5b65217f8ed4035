import { BaseMetaModule } from '../BaseMetaModule';

/**
 * Keeps the data of each level, and the number of the level that was played last.
 * @waiting for levels that are played one by one
 */
export class LevelsMetaModule<Level extends object = object> extends BaseMetaModule {
  #levels: Readonly<Record<string, Level>> = {};
  #lastLevel: string | number | null = null;

  getLastLevel(): string | number | null {
    return this.#lastLevel;
  }

  setLastLevel(level: string | number): void {
    this.#lastLevel = level;
  }

  getLevel(key: string | number): Level | null {
    return Object.hasOwn(this.#levels, key) ? (this.#levels[key] ?? null) : null;
  }

  /** Levels that are known already are replaced. */
  setData(levels: Readonly<Record<string, Level>> = {}): void {
    this.#levels = { ...this.#levels, ...levels };
  }
}
