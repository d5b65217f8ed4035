import { setState } from '../../entities/State';
import type { World } from '../../entities/World';
import { System } from '../System';

/** Loads one part of a board into the world. */
export interface DataLoader {
  load(key?: string, data?: unknown): void;
}

export interface LoaderEntry {
  /** The key of a world component, and of the field with its data. */
  key?: string;
  loader: DataLoader;
}

export interface LoadSystemOptions {
  world: World;
  /** Called in this order. */
  loaders: readonly LoaderEntry[];
}

/** Loads a board. Its data has a field for each component of the world. */
export class LoadSystem extends System {
  static readonly STATE = setState<World>('load');
  static readonly EVENT_LOAD = 'load';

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
    this.events.announce(LoadSystem.EVENT_LOAD);
  }
}
