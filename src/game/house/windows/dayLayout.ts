import { bar } from '#game/kit/pieces/bars';
import { text } from '#game/kit/pieces/texts';
import { drawer } from '#game/kit/pieces/windowFrame';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import type { TaskState } from '../tasks/DayTaskCollection';

/** Shown instead of the progress until the tasks of the day are loaded. */
export const NOT_YET = '...';

/** The number of the day, and its progress. */
export const dayLayout = drawnLayout<Pick<TaskState, 'day' | 'totalCount' | 'completedCount'>>(
  'windows/layouts/progressTaskDay',
  ({ day, totalCount, completedCount }) => {
    const progress = totalCount && completedCount / totalCount;
    const words = totalCount ? `${completedCount} / ${totalCount} (${Math.floor(progress * 100)}%)` : NOT_YET;
    return [
      drawer(
        104,
        text({ key: 'houseDay', params: { day } }, { size: 34, over: 'wood', x: -206 }),
        bar(progress, { words, width: 380, x: 76 }),
      ),
    ];
  },
);
