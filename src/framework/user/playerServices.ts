import type { PlainRecord } from '#core/data/records';
import { DI, type ServiceTable } from '#core/di/DI';
import type { Descriptor } from '#core/di/Descriptor';
import { fresh, one } from '#core/di/plain';
import { ObjectStorageAdapter, RawStorageAdapter } from '../storage/StorageAdapter';
import { MetaSyncService } from '../sync/MetaSyncService';
import { PatchSyncService } from '../sync/PatchSyncService';
import { SyncService } from '../sync/SyncService';
import { ServiceSyncHandler } from '../user-items/ServiceSyncHandler';
import type { UserItemData } from '../user-items/UserItem';
import { UserItemCollection } from '../user-items/UserItemCollection';
import { UserItemFactory, type UserItemPatterns } from '../user-items/UserItemFactory';
import { UserItemManager } from '../user-items/UserItemManager';
import { User } from './User';
import { UserAuthHandler, type UserAuthHandlerOptions } from './UserAuthHandler';
import { UserFactory } from './UserFactory';
import { UserManager } from './UserManager';
import { UserService } from './UserService';
import { UserSettings } from './UserSettings';

export interface PlayerContent {
  /** What a player can have. */
  readonly patterns: readonly UserItemPatterns[];
  /** What a player has from the start. */
  readonly defaultItems: readonly UserItemData[];
  /** What holds until the player chooses. */
  readonly settings: PlainRecord;
  /** What the backend is told at sign-in besides. */
  readonly payloadGetter: Descriptor<UserAuthHandlerOptions['payloadGetter']>;
  /** The modules that the backend is asked for. */
  readonly modules?: readonly string[];
}

/** All that belongs to whoever plays, on whatever storage and backend the program has. */
export const playerServices = ({
  patterns,
  defaultItems,
  settings,
  payloadGetter,
  modules = [],
}: PlayerContent) =>
  ({
    UserManager: one(() => new UserManager()),
    UserService: one(({ ServiceGateway }) => new UserService({ gateway: ServiceGateway })),
    UserAuthHandler: DI.instance(UserAuthHandler, {
      userManager: DI.cfg('UserManager'),
      userService: DI.cfg('UserService'),
      userFactory: DI.instance(UserFactory, { di: DI.self() }),
      payloadGetter,
    }),

    SettingsSyncService: fresh(
      ({ SyncServiceSettings, ServiceGateway, Storage }) =>
        new PatchSyncService({
          ...SyncServiceSettings,
          gateway: ServiceGateway,
          root: 'user',
          endpoint: 'settings',
          adapter: new RawStorageAdapter({ storage: Storage, root: 'user', prefix: 'settings' }),
        }),
    ),
    UserSettings: one(
      ({ SettingsSyncService }) => new UserSettings({ service: SettingsSyncService, settings }),
    ),

    UserItemFactory: fresh(() => new UserItemFactory({ patterns })),
    UserStorageAdapter: fresh(
      ({ Storage }) => new RawStorageAdapter({ storage: Storage, root: 'user', prefix: 'items' }),
    ),
    UserSyncService: fresh(
      ({ SyncServiceSettings, ServiceGateway, UserStorageAdapter }) =>
        new SyncService({
          ...SyncServiceSettings,
          gateway: ServiceGateway,
          root: 'user',
          endpoint: 'items',
          adapter: UserStorageAdapter,
        }),
    ),
    /** A new one for every sign-in. */
    User: fresh(
      ({ SyncServiceSettings, ServiceGateway, UserSyncService, UserItemFactory, UserSettings }) =>
        new User({
          settings: UserSettings,
          items: new UserItemManager({
            itemCollection: new UserItemCollection({ factory: UserItemFactory }),
            syncHandler: new ServiceSyncHandler({
              service: UserSyncService,
              itemService: new SyncService({
                ...SyncServiceSettings,
                gateway: ServiceGateway,
                root: 'user',
                prefix: 'item',
              }),
            }),
            defaultItems,
          }),
        }),
    ),

    MetaStorageAdapter: fresh(
      ({ Storage }) => new ObjectStorageAdapter({ storage: Storage, root: 'meta', prefix: 'common' }),
    ),
    MetaSyncService: fresh(
      ({ SyncServiceSettings, ServiceGateway, MetaStorageAdapter }) =>
        new MetaSyncService({
          ...SyncServiceSettings,
          gateway: ServiceGateway,
          root: 'meta',
          prefix: 'common',
          query: { modules },
          adapter: MetaStorageAdapter,
        }),
    ),
  }) satisfies ServiceTable;
