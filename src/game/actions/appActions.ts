import type { IGetter } from '#core/getters/IGetter';
import type { ISetter } from '#core/getters/ISetter';
import { Action } from '#framework/actions/Action';
import type { SceneOptions } from '#framework/scenes/SceneComponent';
import type { SceneManager } from '#framework/scenes/SceneManager';
import type { UserManager } from '#framework/user/UserManager';
import type { MetaGameManager } from '#framework/meta-game/MetaGameManager';
import type { SceneLoaderStrategyName } from './scenes/SceneLoaderStrategyConfig';
import type { Playlist } from '#game/kit/sounds/AudioConfig';
import type { SceneName } from './scenes/SceneConfig';
import { startAgain } from '#game/kit/notices/startAgain';

export interface RunSceneActionOptions {
  readonly sceneManager: SceneManager;
  readonly scene?: SceneName;
  /** Decides at each run; `scene` is for when it returns nothing. */
  readonly sceneParameter?: IGetter<SceneName | '' | null>;
  readonly config?: SceneOptions;
  readonly loadStrategyName?: SceneLoaderStrategyName;
}

/** Opens a scene, and ends when it runs. */
export class RunSceneAction extends Action {
  constructor(private readonly options: RunSceneActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { sceneManager, scene, sceneParameter, config, loadStrategyName } = this.options;
    const name = sceneParameter?.get() || scene;
    if (!name) throw new Error('No scene name');
    await sceneManager.loadScene(name, config, [], { strategyName: loadStrategyName });
  }
}

export interface SetValueActionOptions<T> {
  readonly valueSetter: ISetter<T>;
  readonly value?: T;
  /** Asked when the action runs, if there is no `value`. */
  readonly valueGetter?: IGetter<T | null | Promise<T | null>>;
}

export class SetValueAction<T> extends Action {
  constructor(private readonly options: SetValueActionOptions<T>) {
    super();
  }

  override async run(): Promise<void> {
    const { valueSetter, value, valueGetter } = this.options;
    const found = value || (await valueGetter?.get());
    if (found == null) console.warn('No value');
    else valueSetter.set(found);
  }
}

/** Reloads the page. */
export class ReloadAction extends Action {
  override run(): Promise<void> {
    return startAgain();
  }
}

export interface PlayMusicMetaModuleActionOptions {
  readonly metaGameManager: MetaGameManager;
  readonly playlist: Playlist;
}

export class PlayMusicMetaModuleAction extends Action {
  constructor(private readonly options: PlayMusicMetaModuleActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { metaGameManager, playlist } = this.options;
    metaGameManager.getMetaGame()?.getModule('music').play(playlist);
  }
}

export interface ToggleAudioSettingsActionOptions {
  readonly userManager: UserManager;
  readonly metaGameManager: MetaGameManager;
  readonly settings: readonly ('music' | 'sound')[];
}

/** Switches all of them off if one is on, otherwise all of them on. */
export class ToggleAudioSettingsAction extends Action {
  constructor(private readonly options: ToggleAudioSettingsActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { userManager, metaGameManager, settings: keys } = this.options;
    const { settings } = userManager.getCurrentUser();
    const isOn = !keys.some((key) => settings.get(key));
    for (const key of keys) settings.set(key, isOn);
    if (!keys.includes('music')) return;
    const music = metaGameManager.getMetaGame()?.getModule('music');
    if (isOn) music?.resume();
    else music?.stop();
  }
}
