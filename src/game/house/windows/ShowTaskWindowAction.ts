import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import { WindowComponent } from '#framework/ui/windows/WindowComponent';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import type { TaskMetaModule } from '../modules/TaskMetaModule';
import type { AdventureTask } from '../tasks/AdventureTask';
import type { TaskState } from '../tasks/DayTaskCollection';
import type { TaskListContent } from './taskListLayout';

type Needed = {
  readonly content: DrawnLayout<TaskListContent>;
  readonly outFooter: DrawnLayout<Pick<TaskState, 'day' | 'totalCount' | 'completedCount'>>;
};

/** What follows from the window. */
interface Outcomes {
  /** The window has closed. */
  selectTask: { task: AdventureTask };
}

export interface ShowTaskWindowOptions extends WindowActionOptions<Needed, Outcomes> {
  readonly tasks: Pick<TaskMetaModule, 'getFilteredTasks' | 'canExecuteTask' | 'getTaskState'>;
}

/** Lets the player choose a task. */
export class ShowTaskWindowAction extends WindowAction<Needed, ShowTaskWindowOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { tasks, windowManager } = this.options;
    const select = async (task: AdventureTask) => {
      // While the list closes, a second tap can still reach it.
      if (windowManager.getCurrentWindow() !== window) return;
      await this.closeWindow(window);
      await this.options.caller.run('selectTask', { task });
    };
    // Also when it comes back from behind another window.
    window.events.on(WindowComponent.EVENT_SHOW, () => {
      window.getLayout('content').setContent({
        choices: tasks.getFilteredTasks().map((task) => ({
          task,
          isReady: tasks.canExecuteTask(task),
          select: () => select(task),
        })),
      });
      window.getLayout('outFooter').setContent(tasks.getTaskState());
    });
  }
}
