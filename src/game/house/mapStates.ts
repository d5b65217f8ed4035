import type { MapMetaModule, MapState } from './modules/MapMetaModule';
import type { TaskMetaModule } from './modules/TaskMetaModule';

/** The state of a zone after its day has begun. */
const OPEN = 2;

export interface HouseProgress {
  readonly tasks: Pick<TaskMetaModule, 'getTaskState' | 'getTasks'>;
  readonly map: Pick<MapMetaModule, 'getState'>;
}

function openDays({ tasks }: HouseProgress): MapState {
  const { day } = tasks.getTaskState();
  return Object.fromEntries(Array.from({ length: day }, (_, before) => [`day_${before + 1}`, OPEN]));
}

/** The present state of every object on the map. */
export const currentMapState = (progress: HouseProgress): MapState => ({
  ...openDays(progress),
  ...progress.map.getState(),
});

/** The states that result from the open tasks. When only one task is left, they include the zone of the next day. */
export function reachableMapState(progress: HouseProgress): MapState {
  const { tasks } = progress;
  const { day, totalCount, completedCount } = tasks.getTaskState();
  return {
    ...openDays(progress),
    ...tasks.getTasks().reduce<MapState>((states, task) => ({ ...states, ...task.entityStates }), {}),
    ...(totalCount - completedCount === 1 && { [`day_${day + 1}`]: OPEN }),
  };
}
