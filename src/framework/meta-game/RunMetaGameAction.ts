import { Action } from '../actions/Action';
import type { SceneManager } from '../scenes/SceneManager';
import type { MetaGame } from './MetaGame';
import type { MetaGameManager } from './MetaGameManager';

export interface RunMetaGameActionOptions {
  readonly sceneManager: SceneManager;
  readonly metaGameManager: MetaGameManager;
  /** The game to switch to; the current one if not given. */
  readonly metaGame?: MetaGame;
}

/** Opens the scene of a meta game. */
export class RunMetaGameAction extends Action {
  constructor(private readonly options: RunMetaGameActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { sceneManager, metaGameManager, metaGame } = this.options;
    if (metaGame) await metaGameManager.setCurrentMetaGame(metaGame);
    const current = metaGameManager.getCurrentMetaGame();
    if (!current) throw new Error('No current meta game');
    await sceneManager.loadScene(current.scene, {}, await current.getDataToLoad());
  }
}
