import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import { drawWhileShown } from '#game/kit/windows/drawWhileShown';
import { TaskMetaModule } from '../modules/TaskMetaModule';
import type { AdventureTask } from '../tasks/AdventureTask';
import type { TaskState } from '../tasks/DayTaskCollection';
import type { TaskListContent } from './taskListLayout';

type Needed = {
  readonly content: DrawnLayout<TaskListContent>;
  readonly outFooter: DrawnLayout<Pick<TaskState, 'day' | 'totalCount' | 'completedCount'>>;
};

interface Outcomes {
  /** The player has chosen a task, and the window has closed. */
  selectTask: { task: AdventureTask };
}

export interface ShowTaskWindowOptions extends WindowActionOptions<Needed, Outcomes> {
  readonly tasks: Pick<TaskMetaModule, 'events' | 'getFilteredTasks' | 'canExecuteTask' | 'getTaskState'>;
}

/** Lets the player choose a task from a list. */
export class ShowTaskWindowAction extends WindowAction<Needed, ShowTaskWindowOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { tasks, windowManager } = this.options;
    const select = async (task: AdventureTask) => {
      // While the window closes, the player can still tap on another task.
      if (windowManager.getCurrentWindow() !== window) return;
      await this.closeWindow(window);
      await this.options.caller.run('selectTask', { task });
    };
    const draw = () => {
      window.getLayout('content').setContent({
        choices: tasks.getFilteredTasks().map((task) => ({
          task,
          isReady: tasks.canExecuteTask(task),
          select: () => select(task),
        })),
      });
      window.getLayout('outFooter').setContent(tasks.getTaskState());
    };
    const { EVENT_COMPLETE_TASK, EVENT_OPEN_TASKS } = TaskMetaModule;
    drawWhileShown(window, draw, tasks.events, EVENT_COMPLETE_TASK, EVENT_OPEN_TASKS);
  }
}
