import type { MetaModules } from '#framework/meta-game/MetaModules';
import { ARRIVAL, type MapTarget } from './modules/ObjectMetaModule';
import { CollectionKeys } from './tasks/AdventureTask';

/**
 * Returns the point that the camera shows when the player comes home. Usually it is where the camera was before. If the
 * game was killed during the arrival, the arrival is played again, so the point is where it begins.
 */
export function viewAtHome({ tasks, object }: Pick<MetaModules, 'tasks' | 'object'>): MapTarget | undefined {
  const isArriving = tasks.getTaskState().day === 1 && !tasks.getCollection(CollectionKeys.Base).isTold;
  return isArriving ? ARRIVAL : object.getObject('camera')?.point;
}

/** Returns the place of the next task. */
export function nextPlace({ tasks }: Pick<MetaModules, 'tasks'>): MapTarget | undefined {
  const path = tasks.getTasks()[0]?.locationPath;
  return path === undefined ? undefined : { path, target: 'task' };
}

/**
 * Returns the place of the next task if the game opens with a new page of the story. Most pages begin there. Before the
 * first one, the taxi arrives, and the gate is loaded while it drives.
 */
export function placeOfNewPage(modules: Pick<MetaModules, 'tasks'>): MapTarget | undefined {
  const { id, isStarted, isAvailable } = modules.tasks.getTaskDayState();
  return id > 1 && !isStarted && isAvailable ? nextPlace(modules) : undefined;
}
