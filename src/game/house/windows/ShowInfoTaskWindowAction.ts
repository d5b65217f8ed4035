import type { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import type { TaskMetaModule } from '../modules/TaskMetaModule';
import type { TiledMapManager } from '../states/TiledMapManager';
import { type AdventureTask, TypeTask } from '../tasks/AdventureTask';
import type { TaskState } from '../tasks/DayTaskCollection';
import type { PayHandlers } from '../tasks/price';
import type { TaskContent } from './taskLayout';

type Needed = {
  readonly content: DrawnLayout<TaskContent>;
  readonly footer: FooterWindowLayoutComponent<'Complete' | 'Play'>;
  readonly outFooter: DrawnLayout<Pick<TaskState, 'day' | 'totalCount' | 'completedCount'>>;
};

interface Outcomes {
  /** The window has closed, and the player can pay for the task. */
  execute: { task: AdventureTask };
  play: null;
  /** The player wants to make the piece on the board that the task needs. */
  makePiece: null;
}

export interface ShowInfoTaskWindowOptions extends WindowActionOptions<Needed, Outcomes> {
  /** Without a task, the window shows the first one that the player can pay for. */
  readonly task?: AdventureTask;
  readonly tasks: Pick<
    TaskMetaModule,
    'getFirstAvailableTask' | 'getFilteredTasks' | 'canExecuteTask' | 'getTaskState'
  >;
  readonly payHandlers: PayHandlers;
  /** Returns the pictures of the things on the map. It has none while the player is at the board. */
  readonly map: Pick<TiledMapManager, 'getPicture'>;
}

/** Shows a task. The player can complete it or, if the price is still too high, go to the board. */
export class ShowInfoTaskWindowAction extends WindowAction<Needed, ShowInfoTaskWindowOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { tasks, payHandlers, caller, map } = this.options;
    const task = this.options.task ?? tasks.getFirstAvailableTask() ?? tasks.getFilteredTasks()[0];
    if (!task) return;
    const amountOf: TaskContent['amountOf'] = (price) =>
      payHandlers.get(price.type)?.getTotalAmount(price) ?? 0;
    const thing = map.getPicture(task.entities[0]?.entityId ?? '');
    window.getLayout('content').setContent({ task, thing, amountOf });

    const day = window.getLayout('outFooter');
    day.setContent(tasks.getTaskState());
    const isStory = task.type === TypeTask.MetaEntity;
    // A task that needs a piece from the board does not belong to a day.
    day.node.active = !isStory;

    const isReady = tasks.canExecuteTask(task);
    const footer = window.getLayout('footer');
    footer.toggleControl('complete', isReady);
    footer.toggleControl('play', !isReady);
    window.events.once(WindowButtonEvent.Complete, async () => {
      await this.closeWindow(window);
      await caller.run('execute', { task });
    });
    window.events.on(WindowButtonEvent.Play, () => caller.run(isStory ? 'makePiece' : 'play'));
  }
}
