import type { Node } from '#engine/nodes/Node';
import type { WidgetEvent, WidgetUpdateHandler } from '#framework/event-widget/widgetUpdateHandlers';
import { MiniTaskState } from '#framework/mini-tasks/MiniTaskState';
import type { ItemRef } from '#framework/user-items/UserItemNames';
import { MiniTaskProgressInfoComponent } from '../widgets/MiniTaskProgressInfoComponent';

/** Shows the first task that is not done, or the last one. */
export class MoneyDashTaskInfoWidgetUpdateHandler implements WidgetUpdateHandler {
  /** The key of the state that contains the tasks. */
  constructor(private readonly state: string) {}

  onInit(widget: Node, event: WidgetEvent): void {
    const state = event.getState(this.state, MiniTaskState<readonly ItemRef[], string>);
    const view = widget.findComponent(MiniTaskProgressInfoComponent);
    if (!state || !view) return;
    const tasks = state.getTasks();
    const open = tasks.findIndex((task) => !task.isCompleted());
    const index = open < 0 ? tasks.length - 1 : open;
    const [task, rewards] = [tasks[index], state.getRewards()[index]];
    if (rewards) view.setRewards(rewards);
    if (task) view.setProgress(task.value, task.total);
  }

  async onUpdate(widget: Node, event: WidgetEvent): Promise<void> {
    this.onInit(widget, event);
  }
}
