import type { ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import {
  GameTimeActivityHandler,
  GameTimeCheatingActivityHandler,
  SessionActivityHandler,
  SessionStartDateHandler,
} from '#framework/activity/activityHandlers';
import { ServiceSyncHandler, TimeoutSyncHandler } from '#framework/activity/activitySyncHandlers';
import { ActivityTracker } from '#framework/activity/ActivityTracker';
import { StorableConfigService } from '#framework/config/StorableConfigService';
import type { DataStorage } from '#framework/storage/DataStorage';
import { DelayCallProxyHandler } from '#framework/storage/DelayCallProxyHandler';
import { RuntimeStorage } from '#framework/storage/RuntimeStorage';
import { PatchSyncService } from '#framework/sync/PatchSyncService';
import { EventMoneyDashConfig } from '#game/events/coin/EventMoneyDashConfig';
import { DayTaskCollectionConfig } from '#game/house/tasks/DayTaskCollectionConfig';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';
import { MergeProbabilityConfig } from '#game/merge/items/MergeProbabilityConfig';
import { MergeStateConfig } from '#game/merge/MergeStateConfig';
import { DailyRewardConfig } from '#game/rewards/daily/DailyRewardConfig';
import { UserLevelConfig } from '#game/rewards/levels/UserLevelConfig';
import { ConfigServiceKeys } from '#game/values/documents/ConfigServiceConfig';

/** Milliseconds without play after which a session ends. */
const SESSION_TTL = 30 * 60_000;

/** The storages, and what the game keeps in them besides the player's progress. */
export const storageServices = {
  DelayedStorage: fresh(
    ({ Storage }) =>
      new Proxy<DataStorage>(Storage, new DelayCallProxyHandler({ proxyMethod: 'setItem', delay: 2000 })),
  ),
  RuntimeStorage: one(() => new RuntimeStorage()),

  ConfigService: one(
    ({ ConfigServiceSettings, Storage }) =>
      new StorableConfigService(
        {
          ...ConfigServiceSettings,
          [ConfigServiceKeys.State]: MergeStateConfig,
          [ConfigServiceKeys.Entities]: MergeEntityConfig,
          [ConfigServiceKeys.UserLevel]: UserLevelConfig,
          [ConfigServiceKeys.DayTaskCollection]: DayTaskCollectionConfig,
          [ConfigServiceKeys.DailyReward]: DailyRewardConfig,
          [ConfigServiceKeys.EventMoneyDashSets]: EventMoneyDashConfig.sets,
          [ConfigServiceKeys.EventMoneyDashRewards]: EventMoneyDashConfig.rewards,
          [ConfigServiceKeys.Probability]: MergeProbabilityConfig,
        },
        { storage: Storage, keys: Object.values(ConfigServiceKeys) },
      ),
  ),

  ActivityTracker: one(
    ({ ActivityTrackerSyncService }) =>
      new ActivityTracker({
        handlers: [
          new GameTimeActivityHandler({ ttl: SESSION_TTL }),
          new SessionActivityHandler({ ttl: SESSION_TTL }),
          new GameTimeCheatingActivityHandler(),
          new SessionStartDateHandler(),
        ],
        syncHandler: new TimeoutSyncHandler({
          handler: new ServiceSyncHandler({ service: ActivityTrackerSyncService }),
          timeout: 30_000,
        }),
      }),
  ),
  ActivityTrackerSyncService: fresh(
    ({ SyncServiceSettings, ServiceGateway }) =>
      new PatchSyncService({
        ...SyncServiceSettings,
        gateway: ServiceGateway,
        root: 'user',
        endpoint: 'activity',
      }),
  ),
  InstallDataSyncService: fresh(
    ({ SyncServiceSettings, ServiceGateway }) =>
      new PatchSyncService({
        ...SyncServiceSettings,
        gateway: ServiceGateway,
        root: 'user',
        endpoint: 'install',
      }),
  ),
} satisfies ServiceTable;
