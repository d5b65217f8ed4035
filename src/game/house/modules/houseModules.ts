import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { AdventureTask } from '../tasks/AdventureTask';
import { DayTaskCollection, type DayTaskCollectionOptions } from '../tasks/DayTaskCollection';
import { MetaTaskCollection, type MetaTaskCollectionOptions } from '../tasks/MetaTaskCollection';
import type { PayHandlers } from '../tasks/price';
import { MapMetaModule } from './MapMetaModule';
import { ObjectMetaModule } from './ObjectMetaModule';
import { TaskMetaModule } from './TaskMetaModule';

export interface HouseModulesOptions extends Pick<DayTaskCollectionOptions, 'rewardHandler' | 'lastDay'> {
  readonly days: DayTaskCollectionOptions['taskConfig'];
  readonly stories: MetaTaskCollectionOptions['taskConfig'];
  readonly entities: MetaTaskCollectionOptions['entities'];
  readonly payHandlers: PayHandlers;
  readonly onShortage: (task: AdventureTask) => void;
}

export type HouseMetaModules = Pick<MetaModules, 'tasks' | 'map' | 'object'>;

/** The modules that store the player's progress in the house and on the map. */
export function houseModules({
  days,
  stories,
  entities,
  rewardHandler,
  lastDay,
  ...options
}: HouseModulesOptions): HouseMetaModules {
  const map = new MapMetaModule();
  const base = new DayTaskCollection({ taskConfig: days, rewardHandler, lastDay });
  const delivery = new MetaTaskCollection({
    taskConfig: stories,
    entities,
    // The delivery plane on the board, before and after it has brought the parts.
    entityTriggers: ['delivery-1', 'delivery-2'],
    isAvailable: ({ parentIds }) => base.isCompletedTasks(parentIds),
  });
  return {
    tasks: new TaskMetaModule({ ...options, collections: { base, delivery }, rewardHandler, map }),
    map,
    object: new ObjectMetaModule(),
  };
}
