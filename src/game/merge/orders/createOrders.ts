import type { IEntityResolver } from '#board/tasks/collections/FilterTaskCollection';
import { GroupTaskCollection } from '#board/tasks/collections/GroupTaskCollection';
import { MetaTaskCollection } from '#board/tasks/collections/MetaTaskCollection';
import { QueueTaskCollection } from '#board/tasks/collections/QueueTaskCollection';
import { type TaskQuota, TaskQuotaGetter } from '#board/tasks/collections/TaskQuotaGetter';
import { FilterTaskRegistry } from '#board/tasks/registries/FilterTaskRegistry';
import {
  ChargeTaskFilter,
  type ITaskFilter,
  LimitTaskFilter,
  LineTaskFilter,
  PartTaskFilter,
  ShuffleTaskFilter,
  TaskFilter,
  UncompletedTaskFilter,
} from '#board/tasks/registries/taskFilters';
import { GroupTaskRegistry, type ITaskLoader } from '#board/tasks/registries/TaskRegistry';
import { TaskRegistryManager } from '#board/tasks/registries/TaskRegistryManager';
import type { Task } from '#board/tasks/Task';
import type { ITaskCollection } from '#board/tasks/TaskCollection';
import { isRecord } from '#core/data/records';
import { getEntityInfo } from '#game/player/getEntityInfo';
import { EventRewardTaskCollection } from './EventRewardTaskCollection';
import { MergeCollectionLineConfig } from './MergeCollectionLineConfig';
import { MetaTaskFilter, type StoryTaskGetter } from './MetaTaskFilter';
import { type OrderFile, orderFiles, OrderKeys } from './orderFiles';

const MINUTE = 60_000;

/**
 * The quotas depend on the group of base orders that the player has reached. Before group 10, there are only base
 * orders and those of the story.
 */
const quotas: Readonly<Record<OrderKeys, readonly TaskQuota[]>> = {
  [OrderKeys.Base]: [
    { group: 0, limit: 4 },
    { group: 10, limit: 1 },
  ],
  [OrderKeys.Middle]: [
    { group: 0, limit: 0 },
    { group: 10, limit: 3, cooldownTime: 10 * MINUTE, queueLimit: 8 },
  ],
  [OrderKeys.Low]: [
    { group: 0, limit: 0 },
    { group: 10, limit: 1, cooldownTime: 60 * MINUTE, queueLimit: 2 },
  ],
  [OrderKeys.Trash]: [
    { group: 0, limit: 0 },
    { group: 10, limit: 1, cooldownTime: 5 * MINUTE, queueLimit: 1 },
  ],
  [OrderKeys.Meta]: [{ group: 0, limit: 1 }],
};

export interface OrdersOptions {
  createLoader: (file: OrderFile) => ITaskLoader;
  /** Finds items on the board. */
  entityResolver: IEntityResolver;
  getStoryTask: StoryTaskGetter;
  /**
   * Whether the player needs further orders. By default, this is always true. Orders of the story are offered in any
   * case.
   */
  needsOrders?: (offered: readonly Task[]) => boolean;
  /** Whether orders give cups instead of coins. */
  isEventAvailable?: () => boolean;
}

export interface Orders {
  /** Its `init` must have ended before the collection parses its saved orders. */
  registryManager: TaskRegistryManager;
  collection: ITaskCollection;
}

/** Creates the collection of all orders of the game. */
export function createOrders({
  createLoader,
  entityResolver,
  getStoryTask,
  needsOrders = () => true,
  isEventAvailable = () => false,
}: OrdersOptions): Orders {
  const filtered = (key: OrderKeys, filters: readonly ITaskFilter[]) =>
    new FilterTaskRegistry({ taskLoader: createLoader(orderFiles[key]), filters });
  const byGenerator = () => [
    new ChargeTaskFilter(getEntityInfo),
    new UncompletedTaskFilter(),
    new PartTaskFilter(),
    new LineTaskFilter(getEntityInfo),
    new ShuffleTaskFilter(),
    new LimitTaskFilter(),
  ];
  const registries = {
    [OrderKeys.Base]: new GroupTaskRegistry(createLoader(orderFiles[OrderKeys.Base])),
    [OrderKeys.Low]: filtered(OrderKeys.Low, byGenerator()),
    [OrderKeys.Middle]: filtered(OrderKeys.Middle, byGenerator()),
    [OrderKeys.Trash]: filtered(OrderKeys.Trash, [
      new TaskFilter(),
      new PartTaskFilter(),
      new ShuffleTaskFilter(),
      new LimitTaskFilter(),
    ]),
    [OrderKeys.Meta]: filtered(OrderKeys.Meta, [new MetaTaskFilter(getStoryTask)]),
  };

  const base = new GroupTaskCollection({
    key: OrderKeys.Base,
    registry: registries[OrderKeys.Base],
    quotaGetter: new TaskQuotaGetter(quotas[OrderKeys.Base]),
  });
  const common = <Key extends Exclude<OrderKeys, 'base'>>(key: Key) => ({
    key,
    registry: registries[key],
    quotaGetter: new TaskQuotaGetter(quotas[key]),
    getGroup: () => base.group,
  });
  const lines = {
    entityResolver,
    lineConfig: MergeCollectionLineConfig,
    entityInfoGetter: getEntityInfo,
    entityFilter: ['charge'] as const,
  };

  const collection: ITaskCollection = new EventRewardTaskCollection({
    collections: [
      base,
      new QueueTaskCollection({ ...common(OrderKeys.Middle), ...lines, poolLimit: 20 }),
      new QueueTaskCollection({ ...common(OrderKeys.Low), ...lines, poolLimit: 10 }),
      new QueueTaskCollection({ ...common(OrderKeys.Trash), entityResolver, poolLimit: 20 }),
      // These orders depend only on the story, not on the items of the board.
      new MetaTaskCollection(common(OrderKeys.Meta)),
    ],
    allowFillStrategy: { checkAvailable: () => needsOrders(collection.getAvailableTasks()) },
    alwaysFillKeys: [OrderKeys.Meta],
    isEventAvailable,
    eventRewards: { resources: ['coin', 'cup'] },
  });

  return {
    registryManager: new TaskRegistryManager({
      ...Object.fromEntries(Object.entries(registries).map(([key, registry]) => [key, { registry }])),
      [OrderKeys.Base]: { registry: registries[OrderKeys.Base], getPart: savedGroup },
    }),
    collection,
  };
}

const savedGroup = (saved: unknown): number => (isRecord(saved) && Number(saved.group)) || 0;
