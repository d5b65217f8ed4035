import type { AbstractFactory } from '#core/di/AbstractFactory';
import { Loader } from '../loading/Loader';
import type { SceneTransition } from './SceneTransition';

export interface SceneLoaderStrategyOptions {
  /** Loads the next scene. */
  readonly sceneLoader: Loader;
}

/** Decides what the player sees while the next scene loads. */
export abstract class SceneLoaderStrategy {
  protected readonly sceneLoader: Loader;

  constructor({ sceneLoader }: SceneLoaderStrategyOptions) {
    this.sceneLoader = sceneLoader;
  }

  /** Resolves when everything is loaded. */
  abstract begin(): Promise<void>;

  /** Called when the new scene is ready. Resolves when it can run. */
  abstract end(): Promise<void>;
}

/** Keeps the old scene visible while the next one loads. */
export class SceneLoaderBackgroundStrategy extends SceneLoaderStrategy {
  override begin(): Promise<void> {
    return this.sceneLoader.load();
  }

  override async end(): Promise<void> {}
}

export interface SceneLoaderTransitionStrategyOptions extends SceneLoaderStrategyOptions {
  readonly transitionFactory: AbstractFactory<SceneTransition>;
  /** The name of the transition. */
  readonly transition: string;
}

/** Covers the change with a transition. */
export class SceneLoaderTransitionStrategy extends SceneLoaderStrategy {
  readonly #transition: SceneTransition;

  constructor({ transitionFactory, transition, ...options }: SceneLoaderTransitionStrategyOptions) {
    super(options);
    this.#transition = transitionFactory.create(transition);
    this.sceneLoader.on(Loader.EVENT_PROGRESS, (progress: number) => this.#transition.showProgress(progress));
  }

  override async begin(): Promise<void> {
    await this.#transition.begin();
    await this.sceneLoader.load();
  }

  override end(): Promise<void> {
    return this.#transition.end();
  }
}
