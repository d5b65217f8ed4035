import type { MetaModules } from '#framework/meta-game/MetaModules';
import { ARRIVAL, type MapTarget } from './modules/ObjectMetaModule';
import { CollectionKeys } from './tasks/AdventureTask';

const isArriving = ({ tasks }: Pick<MetaModules, 'tasks'>): boolean =>
  tasks.getTaskState().day === 1 && !tasks.getCollection(CollectionKeys.Base).isTold;

/**
 * Returns the point that the camera shows when the player comes home. Usually it is where the camera was before. If the
 * game was killed during the arrival, the arrival is played again, so the point is where it begins.
 */
export function viewAtHome(modules: Pick<MetaModules, 'tasks' | 'object'>): MapTarget | undefined {
  return isArriving(modules) ? ARRIVAL : modules.object.getObject('camera')?.point;
}

/** Returns the place of the next task. */
export function nextPlace({ tasks }: Pick<MetaModules, 'tasks'>): MapTarget | undefined {
  const path = tasks.getTasks()[0]?.locationPath;
  return path === undefined ? undefined : { path, target: 'task' };
}

/** Returns the place of the next task if a page begins as soon as the player comes home. Most pages begin there. */
export function placeOfNewPage(modules: Pick<MetaModules, 'tasks'>): MapTarget | undefined {
  const { isStarted, isAvailable } = modules.tasks.getTaskDayState();
  return isStarted || !isAvailable || isArriving(modules) ? undefined : nextPlace(modules);
}
