import { DI } from '#core/di/DI';
import { Action } from '#framework/actions/Action';
import { Actions } from '../actions/Actions';
import { RunSceneAction } from '../actions/appActions';
import { SceneLoaderStrategyName } from '../configs/SceneLoaderStrategyConfig';
import { SceneName } from '../configs/SceneConfig';
import type { TaskMetaModule } from '../meta-game/house/TaskMetaModule';
import type { AdventureTask } from '../tasks/AdventureTask';
import type { ActionManager } from '#framework/actions/ActionManager';
import type { MetaGameManager } from '#framework/meta-game/MetaGameManager';

interface TaskActionOptions {
  readonly metaGameManager: MetaGameManager;
  readonly task: AdventureTask;
}

const tasksOf = ({ metaGameManager }: TaskActionOptions): TaskMetaModule | undefined =>
  metaGameManager.getCurrentMetaGame()?.getModule('tasks');

/** Pays for a task, and ends when the player has seen what it has changed. */
class ExecuteTaskAction extends Action {
  constructor(private readonly options: TaskActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    await tasksOf(this.options)?.completeTask(this.options.task);
  }
}

/** Until tasks have a window that tells about them: does one that can be paid, or leads to where coins are earned. */
class ChooseTaskAction extends Action {
  constructor(private readonly options: TaskActionOptions & { readonly actionManager: ActionManager }) {
    super();
  }

  override async run(): Promise<void> {
    const { actionManager, task } = this.options;
    if (tasksOf(this.options)?.canExecuteTask(task)) await actionManager.run(Actions.ExecuteTask, { task });
    else await actionManager.run(Actions.LoadMergeScene);
  }
}

const loadScene = (scene: SceneName) =>
  DI.instance(RunSceneAction, {
    sceneManager: DI.cfg('SceneManager'),
    loadStrategyName: SceneLoaderStrategyName.Curtain,
    scene,
  });

const metaGameManager = DI.cfg('MetaGameManager');

/** To and fro between house and board, and the tasks of the house. */
export const houseTable = {
  [Actions.LoadMainScene]: loadScene(SceneName.Main),
  [Actions.LoadMergeScene]: loadScene(SceneName.Merge),
  [Actions.ExecuteTask]: DI.partial(ExecuteTaskAction, { metaGameManager }),
  [Actions.ShowInfoTaskWindow]: DI.partial(ChooseTaskAction, {
    metaGameManager,
    actionManager: DI.cfg('ActionManager'),
  }),
};
