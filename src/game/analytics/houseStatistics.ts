import { heard } from '#core/events/heard';
import { type CompletedTask, TaskMetaModule } from '#game/house/modules/TaskMetaModule';
import type { ListenedEvent } from './AnalyticsPresenter';

/** The events of the house that are reported. */
export const houseStatistics = ({ events }: Pick<TaskMetaModule, 'events'>): readonly ListenedEvent[] => [
  {
    event: heard(events, TaskMetaModule.EVENT_COMPLETE_TASK),
    records: ({ task }: CompletedTask) => [
      { event: 'task_complete', data: { name: 'haverly', task_id: task.id, task_type: task.type } },
    ],
  },
];
