import type { PlainRecord } from '#core/data/records';
import type { Descriptor } from '#core/di/Descriptor';
import { DI, type ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { Fetch } from '#core/http/Fetch';
import { HttpClient } from '#core/http/HttpClient';
import type { KeyValueStore } from '#system/storage';
import { DefaultHttpGatewayErrorHandler } from '../gateway/DefaultHttpGatewayErrorHandler';
import { QueueHttpGateway } from '../gateway/QueueHttpGateway';
import type { ServiceGateway } from '../gateway/ServiceGateway';
import { inBackground } from '../inBackground';
import { Autosave } from '../storage/Autosave';
import { LocalStorage } from '../storage/LocalStorage';
import { ObjectStorageAdapter, RawStorageAdapter } from '../storage/StorageAdapter';
import { MetaSyncService } from '../sync/MetaSyncService';
import { PatchSyncService } from '../sync/PatchSyncService';
import { ProgressGateway } from '../sync/ProgressGateway';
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

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    ShowNetworkErrorWindow: { gateway?: ServiceGateway };
    ShowSessionExpiredWindow: { gateway?: ServiceGateway };
  }
}

export interface PlayerContent {
  /** What a player can have. */
  readonly patterns: readonly UserItemPatterns[];
  /** What a player has from the start. */
  readonly defaultItems: readonly UserItemData[];
  /** Default settings. */
  readonly settings: PlainRecord;
  /** Further data for the backend at the sign-in. */
  readonly payloadGetter: Descriptor<UserAuthHandlerOptions['payloadGetter']>;
  /** Whether a module of the meta game can read its stored value. */
  readonly canRead?: (services: Services, module: string, saved: unknown) => boolean;
  /** The device's store if not given. */
  readonly store?: KeyValueStore;
  readonly fetch?: typeof Fetch;
  /** Milliseconds to wait after the first failed request. Each further failure adds the same time. */
  readonly delay?: number;
}

const NETWORK_ERROR = 'ShowNetworkErrorWindow';
const SESSION_EXPIRED = 'ShowSessionExpiredWindow';

/**
 * The services for the player: sign-in, items and settings, and their storage on the device and the backend. The
 * program adds its actions and its settings.
 */
export const playerServices = ({
  patterns,
  defaultItems,
  settings,
  payloadGetter,
  store,
  fetch = Fetch,
  delay,
  canRead = () => true,
}: PlayerContent) =>
  ({
    Autosave: one(
      ({ ActionManager }) =>
        new Autosave({ store, onLost: () => inBackground(ActionManager.run(SESSION_EXPIRED)) }),
    ),
    Storage: one(({ Autosave }) => new LocalStorage({ autosave: Autosave })),
    HttpClient: fresh(
      () =>
        new HttpClient(fetch, {
          headers: { 'Content-Type': 'application/json' },
          stringifyBody: true,
          overrideMethods: ['patch'],
        }),
    ),
    ServiceGateway: one(
      ({ HttpClient, ConfigService, ActionManager }) =>
        new QueueHttpGateway({
          httpClient: HttpClient,
          configService: ConfigService,
          urlConfigKey: 'backendUrl',
          errorHandling: true,
          errorHandler: new DefaultHttpGatewayErrorHandler({
            actionManager: ActionManager,
            defaultAction: NETWORK_ERROR,
            errorToActionMap: { ERROR_TYPE_UNAUTHORIZED: SESSION_EXPIRED },
          }),
          delay,
        }),
    ),
    ProgressGateway: one(
      (services) =>
        new ProgressGateway({
          gateway: services.ServiceGateway,
          autosave: services.Autosave,
          storage: services.Storage,
          canRead: (module, saved) => canRead(services, module, saved),
        }),
    ),

    UserManager: one(() => new UserManager()),
    UserService: one(({ ServiceGateway }) => new UserService({ gateway: ServiceGateway })),
    UserAuthHandler: DI.instance(UserAuthHandler, {
      userManager: DI.cfg('UserManager'),
      userService: DI.cfg('UserService'),
      userFactory: DI.instance(UserFactory, { di: DI.self() }),
      payloadGetter,
    }),

    SettingsSyncService: fresh(
      ({ SyncServiceSettings, ProgressGateway, Storage }) =>
        new PatchSyncService({
          ...SyncServiceSettings,
          gateway: ProgressGateway,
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
      ({ SyncServiceSettings, ProgressGateway, UserStorageAdapter }) =>
        new SyncService({
          ...SyncServiceSettings,
          gateway: ProgressGateway,
          root: 'user',
          endpoint: 'items',
          adapter: UserStorageAdapter,
        }),
    ),
    /** A new one for every sign-in. */
    User: fresh(
      ({ SyncServiceSettings, ProgressGateway, UserSyncService, UserItemFactory, UserSettings }) =>
        new User({
          settings: UserSettings,
          items: new UserItemManager({
            itemCollection: new UserItemCollection({ factory: UserItemFactory }),
            syncHandler: new ServiceSyncHandler({
              service: UserSyncService,
              itemService: new SyncService({
                ...SyncServiceSettings,
                gateway: ProgressGateway,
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
      ({ SyncServiceSettings, ProgressGateway, MetaStorageAdapter }) =>
        new MetaSyncService({
          ...SyncServiceSettings,
          gateway: ProgressGateway,
          root: 'meta',
          prefix: 'common',
          adapter: MetaStorageAdapter,
        }),
    ),
  }) satisfies ServiceTable;
