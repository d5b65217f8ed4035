import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import { System } from '../System';

/** Puts one part of a saved or authored board into a world. */
export interface DataLoader {
  load(key?: string, data?: unknown): void;
}

export interface LoaderEntry {
  /** The world's component and the field of the data that the loader is for. */
  key?: string;
  loader: DataLoader;
}

export interface LoadSystemOptions {
  world: World;
  /** In the order of their calls. */
  loaders: readonly LoaderEntry[];
}

/** Fills a world with the data of a board, which is keyed like the world's components. */
export class LoadSystem extends System {
  static readonly STATE = setState<World>('load');

  readonly #world: World;
  readonly #loaders: readonly LoaderEntry[];

  constructor({ world, loaders }: LoadSystemOptions) {
    super();
    this.#world = world;
    this.#loaders = loaders;
  }

  load(data: Readonly<Record<string, unknown>>): void {
    for (const { key, loader } of this.#loaders)
      if (key === undefined) loader.load();
      else loader.load(key, data[key]);
    this.#world.setState(LoadSystem.STATE, this.#world);
  }
}
