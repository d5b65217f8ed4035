import type { Services } from '#core/di/Services';
import { scenes } from '#engine/scenes/scenes';
import { ConditionConfig } from '#game/actions/ConditionConfig';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import type { AdventureTask } from './tasks/AdventureTask';

interface Told {
  readonly task: AdventureTask;
}

/** Opens the house if necessary, pays for a task, and resolves when the player has seen the result. */
export async function executeTask(
  { ActionManager, MetaGameManager }: Services,
  { task }: Told,
): Promise<void> {
  const { tasks } = MetaGameManager.modules;
  // The interface stays hidden until the task has been shown. A player who can no longer pay stays in the present scene
  // and gets a message there.
  if (tasks.canExecuteTask(task) && !ConditionConfig.MainSceneActionCondition())
    await ActionManager.run('LoadMainSceneWithDelay');
  await tasks.completeTask(task);
}

/** Seconds for which the camera moves to a task. */
const WAY = 1;

/** Moves the camera to the mark of a task. Does nothing in other scenes. */
export async function goToTask(_: Services, { task }: Told): Promise<void> {
  const mark = currentPresenter('TaskMark')?.getMark(task.id);
  if (mark) await currentPresenter('MapCamera')?.scrollToNode(mark, WAY);
}

/** The player can go to the board while the camera moves. The window of the task does not follow them. */
export async function goToTaskAndShowIt({ ActionManager }: Services, told: Told): Promise<void> {
  const scene = scenes.current;
  await ActionManager.run('GoToTask', told);
  if (scenes.current === scene) await ActionManager.run('ShowInfoTaskWindow', told);
}
