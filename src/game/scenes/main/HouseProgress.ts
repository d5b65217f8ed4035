import { Inject } from '#core/di/Inject';
import { EventListener } from '#core/events/EventListener';
import { Label } from '#engine/drawing/Label';
import { ProgressBar } from '#engine/drawing/ProgressBar';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { has, picture } from '#engine/scenes/tree';
import { I18NLabel } from '#framework/i18n/I18NLabel';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { type CompletedTask, TaskMetaModule } from '#game/house/modules/TaskMetaModule';
import { CollectionKeys } from '#game/house/tasks/AdventureTask';
import { NOT_YET } from '#game/house/windows/dayLayout';
import { ButtonActionComponent } from '#game/kit/buttons/ButtonActionComponent';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { bar } from '#game/kit/pieces/bars';
import { pressable } from '#game/kit/pieces/pressable';
import { text } from '#game/kit/pieces/texts';

export const PROGRESS_WIDTH = 300;
/** The place of the day's name. After the last open day it has the whole width, since there are no tasks to count. */
const BESIDE_BAR = { x: -73, width: 118 };
const ALONE = { x: 0, width: PROGRESS_WIDTH - 40 };

/** Updates the bar when the tasks of the day change. */
class HouseProgress extends EventListener(Component) {
  day!: I18NLabel;
  done!: Node;

  override onLoad(): void {
    const tasks = Inject(this, 'MetaGameManager').getCurrentMetaGame()?.getModule('tasks');
    if (!tasks) return;
    const show = ({ day, completedCount, totalCount } = tasks.getTaskState()) => {
      const { isAvailable, isStoryEnd } = tasks.getTaskDayState();
      const afterwards = isStoryEnd ? 'the_end.title' : 'to_be_continued.title';
      this.done.active = isAvailable;
      Object.assign(this.day.node, isAvailable ? BESIDE_BAR : ALONE);
      this.day.setString(isAvailable ? 'houseDay' : afterwards, { day });
      this.done.need(ProgressBar).progress = totalCount && completedCount / totalCount;
      this.done.need(Label).string = totalCount ? `${completedCount}/${totalCount}` : NOT_YET;
    };
    this.listenTo(tasks.events, TaskMetaModule.EVENT_COMPLETE_TASK, ({ isCompletedDay }: CompletedTask) => {
      // The bar first shows the last task as done. It changes to the next day when that day begins.
      const over = isCompletedDay && tasks.getCollection(CollectionKeys.Base).getCompletedTaskState();
      show(over ? { ...over, completedCount: over.totalCount } : undefined);
    });
    for (const event of [TaskMetaModule.EVENT_OPEN_TASKS, TaskMetaModule.EVENT_CHANGE] as const)
      this.listenTo(tasks.events, event, () => show());
    show();
  }
}

/** A bar with the day and the share of its tasks that are done. A touch opens the list of tasks. */
export function houseProgress(fields: Partial<Node>): Node {
  const day = text({ key: 'houseDay', params: { day: '' } }, { size: 28, height: 40, y: 3, ...BESIDE_BAR });
  const done = bar(0, { words: '', width: 142, height: 40, x: 64, y: 3 });
  return picture(
    'resources/common/counter',
    { name: 'progress', width: PROGRESS_WIDTH, ...fields },
    day,
    done,
    pressable(),
    has(ButtonActionComponent, { action: 'CheckDayIsUnavailable' }),
    has(EventComponent, { sender: 'haverly_task_list' }),
    has(TargetComponent, { key: 'tasks' }),
    has(HouseProgress, { day: day.need(I18NLabel), done }),
  );
}
