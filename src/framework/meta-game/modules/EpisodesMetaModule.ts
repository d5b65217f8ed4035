import type { IGetter } from '#core/getters/IGetter';
import { BaseMetaModule, type BaseMetaModuleOptions } from '../BaseMetaModule';
import { MetaModule } from '../MetaModule';
import type { ProgressMetaModule } from './ProgressMetaModule';

export interface EpisodesMetaModuleOptions extends BaseMetaModuleOptions {
  readonly levelCountPerEpisode: number;
  readonly availableEpisodeCount: number;
  readonly progressMetaModuleResolver: IGetter<ProgressMetaModule | null>;
}

/**
 * Divides the levels that the player passes into episodes of equal length. Both are counted from 1.
 * @waiting for levels that come in episodes
 */
export class EpisodesMetaModule<Resource = unknown> extends BaseMetaModule<Resource> {
  readonly #levels: number;
  readonly #episodes: number;
  readonly #progress: IGetter<ProgressMetaModule | null>;
  #hasNewEpisode = false;

  constructor({
    levelCountPerEpisode,
    availableEpisodeCount,
    progressMetaModuleResolver,
    ...options
  }: EpisodesMetaModuleOptions) {
    super(options);
    this.#levels = levelCountPerEpisode;
    this.#episodes = availableEpisodeCount;
    this.#progress = progressMetaModuleResolver;
  }

  override async init(): Promise<void> {
    this.#progress.get()?.events.on(MetaModule.EVENT_CHANGE, this.#update, this);
    this.#update();
  }

  getLevelCountPerEpisode(): number {
    return this.#levels;
  }

  getAvailableEpisodeCount(): number {
    return this.#episodes;
  }

  getMaxAvailableLevel(): number {
    return this.#episodes * this.#levels;
  }

  getEpisodeByLevel(level: number): number {
    return Math.ceil(level / this.#levels);
  }

  getEpisodeIndexByLevel(level: number): number {
    return this.getEpisodeByLevel(level) - 1;
  }

  /** The number of a level within its episode. */
  getRelativeLevel(level: number): number {
    return ((level - 1) % this.#levels) + 1;
  }

  getAbsoluteLevelRangeByEpisode(episode: number): [first: number, last: number] {
    const before = (episode - 1) * this.#levels;
    return [before + 1, before + this.#levels];
  }

  isFirstLevelInEpisode(level: number): boolean {
    return level % this.#levels === 1;
  }

  isLastLevelInEpisode(level: number): boolean {
    return level % this.#levels === 0;
  }

  getCurrentLevel(): number {
    return this.#progress.get()?.value ?? 1;
  }

  getCurrentEpisode(): number {
    return this.getEpisodeByLevel(this.getCurrentLevel());
  }

  getCurrentAvailableEpisode(): number {
    return Math.min(this.#episodes, this.getCurrentEpisode());
  }

  isCurrentEpisodeAvailable(): boolean {
    return this.getCurrentEpisode() <= this.#episodes;
  }

  /** After all levels, this is the last one. */
  getCurrentAvailableRelativeLevel(): number {
    return this.isCurrentEpisodeAvailable() ? this.getRelativeLevel(this.getCurrentLevel()) : this.#levels;
  }

  getEpisodeResource(episode: number): Resource | null {
    return this.getResource(episode);
  }

  /** Whether the player has just reached an episode; with `consume`, only until it has been asked. */
  hasNewEpisode(consume = false): boolean {
    const hasNewEpisode = this.#hasNewEpisode;
    if (consume) this.#hasNewEpisode = false;
    return hasNewEpisode;
  }

  #update(): void {
    const progress = this.#progress.get();
    if (!progress || !this.isCurrentEpisodeAvailable()) return;
    this.#hasNewEpisode = progress.hasChange && this.isFirstLevelInEpisode(progress.value);
  }
}
