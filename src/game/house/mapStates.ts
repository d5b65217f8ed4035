import type { MapMetaModule, MapState } from '../meta-game/house/MapMetaModule';
import type { TaskMetaModule } from '../meta-game/house/TaskMetaModule';

/** The state of a zone whose day has begun. */
const OPEN = 2;

export interface HouseProgress {
  readonly tasks: Pick<TaskMetaModule, 'getTaskState' | 'getTasks'>;
  readonly map: Pick<MapMetaModule, 'getState'>;
}

function openDays({ tasks }: HouseProgress): MapState {
  const { day } = tasks.getTaskState();
  return Object.fromEntries(Array.from({ length: day }, (_, before) => [`day_${before + 1}`, OPEN]));
}

/** How everything looks now. */
export const currentMapState = (progress: HouseProgress): MapState => ({
  ...openDays(progress),
  ...progress.map.getState(),
});

/** How it looks after any of the open tasks. One task before the end of a day, the next one is within reach. */
export function reachableMapState(progress: HouseProgress): MapState {
  const { tasks } = progress;
  const { day, totalCount, completedCount } = tasks.getTaskState();
  return {
    ...openDays(progress),
    ...tasks.getTasks().reduce<MapState>((states, task) => ({ ...states, ...task.entityStates }), {}),
    ...(totalCount - completedCount === 1 && { [`day_${day + 1}`]: OPEN }),
  };
}
