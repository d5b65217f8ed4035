import { sleep } from '#core/time/sleep';
import { Action } from '#framework/actions/Action';
import type { SceneManager } from '#framework/scenes/SceneManager';
import { SceneLoaderStrategyName } from '#game/actions/scenes/SceneLoaderStrategyConfig';
import { SceneName } from '#game/actions/scenes/SceneConfig';
import type { TaskMetaModule } from './modules/TaskMetaModule';
import { MainSceneComponent } from './MainSceneComponent';
import type { AdventureTask } from './tasks/AdventureTask';

interface TaskActionOptions {
  readonly task: AdventureTask;
  readonly sceneManager: SceneManager;
}

/** The map's scene component; `null` in other scenes. */
const findMap = ({ sceneManager }: TaskActionOptions): MainSceneComponent | null => {
  const scene = sceneManager.getCurrentSceneComponent();
  return scene instanceof MainSceneComponent ? scene : null;
};

/** Milliseconds before the task is shown, so that the player can look at the map first. */
const ARRIVAL = 400;

/** Opens the map if necessary, pays for a task, and ends when the player has seen the result. */
export class ExecuteTaskAction extends Action {
  constructor(private readonly options: TaskActionOptions & { readonly tasks: TaskMetaModule }) {
    super();
  }

  override async run(): Promise<void> {
    const { sceneManager, tasks, task } = this.options;
    // The coins may have been spent since the task was offered.
    if (!tasks.canExecuteTask(task)) return;
    if (!findMap(this.options)) {
      // The interface stays hidden until the task has been shown.
      const presenters = {
        UI: { visible: false },
        TaskMark: { visible: false },
        TaskScenario: { isWelcome: false },
      };
      const strategyName = SceneLoaderStrategyName.Curtain;
      await sceneManager.loadScene(SceneName.Main, { presenters }, [], { strategyName });
      await sleep(ARRIVAL);
    }
    await tasks.completeTask(task);
  }
}

/** Seconds that the camera takes to a task. */
const WAY = 1;

/** Moves the camera to the mark of a task. Does nothing in other scenes. */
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
