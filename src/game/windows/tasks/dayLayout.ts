import { bar } from '../../kit/bars';
import { text } from '../../kit/texts';
import { drawer } from '../../kit/windowFrame';
import type { TaskState } from '../../tasks/DayTaskCollection';
import { drawnLayout } from '../templates/drawnLayout';

/** The number of the day, and its progress. */
export const dayLayout = drawnLayout<Pick<TaskState, 'day' | 'totalCount' | 'completedCount'>>(
  'windows/layouts/progressTaskDay',
  ({ day, totalCount, completedCount }) => {
    const progress = totalCount && completedCount / totalCount;
    return [
      drawer(
        104,
        text({ key: 'houseDay', params: { day } }, { size: 34, over: 'wood', x: -206 }),
        bar(progress, { words: `${Math.floor(progress * 100)}%`, width: 380, x: 76 }),
      ),
    ];
  },
);
