import type { AbstractFactory } from '#core/di/AbstractFactory';
import { EventEmitter } from '#core/events/EventEmitter';
import { scenes } from '#engine/scenes/scenes';
import type { ActionManager } from '../actions/ActionManager';
import type { ReadyAction } from '../actions/ActionNames';
import { inBackground } from '../inBackground';
import type { LoadTask } from '../loading/LoadTask';
import { SceneLoader } from '../loading/SceneLoader';
import { SceneChangeError } from './SceneChangeError';
import { SceneComponent, type SceneOptions } from './SceneComponent';
import type { SceneLoaderStrategy, SceneLoaderStrategyOptions } from './SceneLoaderStrategy';

declare module '#core/di/Services' {
  interface Services {
    SceneManager: SceneManager;
    SceneLoaderStrategyFactory: AbstractFactory<SceneLoaderStrategy>;
  }
}

export interface SceneManagerOptions {
  readonly strategyFactory: {
    create(name: string, options: SceneLoaderStrategyOptions): SceneLoaderStrategy;
  };
  readonly actionManager: Pick<ActionManager, 'run'>;
  /** Tells the player that a scene could not be opened. */
  readonly errorAction: ReadyAction;
  /** Added before the names of scenes for the engine. */
  readonly prefix?: string;
}

export interface LoadSceneSettings {
  /** The name of a `SceneLoaderStrategy`. */
  readonly strategyName?: string;
}

interface Change {
  readonly scene: string;
  readonly done: Promise<SceneComponent>;
  /** Resolves when the scene is visible or has failed. The scene may then wait for the player. */
  readonly seen: Promise<unknown>;
}

/**
 * Replaces one scene by another, and announces each step. The change waits for the listeners. These, and the scene's
 * own `init` and `run`, must not wait for another change.
 */
export class SceneManager extends EventEmitter {
  /** The events in the order of a change. Those of the new scene are announced with its name. */
  static readonly EVENTS = {
    SCENE_RELEASE: 'scene.release',
    TRANSITION_BEGIN: 'transition.begin',
    PRELOAD_BEGIN: 'preload.begin',
    PRELOAD_END: 'preload.end',
    SCENE_LOAD: 'scene.load',
    SCENE_INIT: 'scene.init',
    TRANSITION_END: 'transition.end',
    SCENE_RUN: 'scene.run',
  } as const;

  readonly #options: SceneManagerOptions;
  #prefix: string;
  /** The latest change, until it is over. */
  #last: Change | null = null;

  constructor(options: SceneManagerOptions) {
    super();
    this.#options = options;
    this.#prefix = options.prefix ?? 'landscape';
  }

  /**
   * Resolves when the new scene runs. Only one scene changes at a time: a call for the scene that is being opened
   * returns the same promise, and any other call waits.
   */
  loadScene(
    scene: string,
    options: SceneOptions = {},
    tasks: readonly LoadTask[] = [],
    { strategyName = 'transition' }: LoadSceneSettings = {},
  ): Promise<SceneComponent> {
    const last = this.#last;
    if (last?.scene === scene) return last.done;
    let see!: () => void;
    const inSight = new Promise<void>((resolve) => (see = resolve));
    const change = () => this.#change(scene, options, tasks, strategyName, see);
    const done = last ? last.seen.then(change) : change();
    const current = { scene, done, seen: Promise.race([inSight, done.catch(() => {})]) };
    this.#last = current;
    const end = () => {
      if (this.#last === current) this.#last = null;
    };
    done.then(end, end);
    return done;
  }

  /** Loads the assets of a scene while the current one goes on. */
  preloadScene(scene: string, tasks: readonly LoadTask[] = []): Promise<void> {
    return new SceneLoader(scene, tasks).load();
  }

  getCurrentSceneComponent(): SceneComponent | null {
    return scenes.current.findComponent(SceneComponent);
  }

  getPrefixedSceneName(scene: string): string {
    return `${this.#prefix}/${scene}`;
  }

  setScenePrefix(prefix: string): void {
    this.#prefix = prefix;
  }

  async #change(
    scene: string,
    options: SceneOptions,
    tasks: readonly LoadTask[],
    strategyName: string,
    see: () => void,
  ): Promise<SceneComponent> {
    const sceneLoader = new SceneLoader(this.getPrefixedSceneName(scene), tasks);
    const strategy = this.#options.strategyFactory.create(strategyName, { sceneLoader });
    try {
      const { EVENTS } = SceneManager;
      await this.emit(EVENTS.SCENE_RELEASE);
      await this.getCurrentSceneComponent()?.release();
      await this.emit(EVENTS.TRANSITION_BEGIN);
      await this.emit(EVENTS.PRELOAD_BEGIN);
      const component = await this.#open(scene, options, strategy);
      await this.emit(EVENTS.TRANSITION_END);
      see();
      await component.run();
      await this.emit(EVENTS.SCENE_RUN, scene);
      return component;
    } catch (cause) {
      const error = new SceneChangeError(scene, cause);
      console.warn(`${error.message}:`, cause);
      inBackground(this.#tellPlayer());
      throw error;
    }
  }

  /** The transition is removed even if the new scene fails. */
  async #open(scene: string, options: SceneOptions, strategy: SceneLoaderStrategy): Promise<SceneComponent> {
    const { EVENTS } = SceneManager;
    try {
      await strategy.begin();
      await this.emit(EVENTS.PRELOAD_END);
      await scenes.load(this.getPrefixedSceneName(scene));
      await this.emit(EVENTS.SCENE_LOAD, scene);
      const component = this.getCurrentSceneComponent();
      if (!component) throw new Error(`Scene without a scene component: ${scene}`);
      await component.init(options);
      await this.emit(EVENTS.SCENE_INIT, scene);
      // From here on, the scene becomes visible. Benchmarks and the browser's profiler show this moment.
      performance.mark(`scene ${scene}`);
      return component;
    } finally {
      await strategy.end();
    }
  }

  async #tellPlayer(): Promise<void> {
    await this.#options.actionManager.run(this.#options.errorAction);
  }
}
