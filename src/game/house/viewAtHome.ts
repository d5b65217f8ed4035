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
