import { later } from '#core/time/later';
import { Action } from '#framework/actions/Action';
import type { SceneManager } from '#framework/scenes/SceneManager';
import { SceneLoaderStrategyName } from '../configs/SceneLoaderStrategyConfig';
import { SceneName } from '../configs/SceneConfig';
import type { TaskMetaModule } from '../meta-game/house/TaskMetaModule';
import { MainSceneComponent } from '../scenes/main/MainSceneComponent';
import type { AdventureTask } from '../tasks/AdventureTask';

interface TaskActionOptions {
  readonly task: AdventureTask;
  readonly sceneManager: SceneManager;
}

/** The map, as long as the player is there. */
const findMap = ({ sceneManager }: TaskActionOptions): MainSceneComponent | null => {
  const scene = sceneManager.getCurrentSceneComponent();
  return scene instanceof MainSceneComponent ? scene : null;
};

/** Milliseconds in which the player sees where they have come to. */
const ARRIVAL = 400;

/** Pays for a task, and ends when the player has seen what it has changed. That is seen on the map. */
export class ExecuteTaskAction extends Action {
  constructor(private readonly options: TaskActionOptions & { readonly tasks: TaskMetaModule }) {
    super();
  }

  override async run(): Promise<void> {
    const { sceneManager, tasks, task } = this.options;
    if (!findMap(this.options)) {
      // The interface comes when the task has been shown.
      const presenters = {
        UI: { visible: false },
        TaskMark: { visible: false },
        TaskScenario: { isWelcome: false },
      };
      const strategyName = SceneLoaderStrategyName.Curtain;
      await sceneManager.loadScene(SceneName.Main, { presenters }, [], { strategyName });
      await new Promise<void>((go) => later(go, ARRIVAL));
    }
    await tasks.completeTask(task);
  }
}

/** Seconds of the way to a task. */
const WAY = 1;

/** Brings the mark of a task into sight; elsewhere than on the map there is none. */
export class GoToTaskAction extends Action {
  constructor(private readonly options: TaskActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    const presenters = findMap(this.options)?.getPresenterManager();
    const mark = presenters?.getPresenter('TaskMark')?.getMark(this.options.task.id);
    if (mark) await presenters?.getPresenter('MapCamera')?.scrollToNode(mark, WAY);
  }
}
