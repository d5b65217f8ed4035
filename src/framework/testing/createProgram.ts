import { DI } from '#core/di/DI';
import { Fetch } from '#core/http/Fetch';
import { HttpClient } from '#core/http/HttpClient';
import type { KeyValueStore } from '#system/storage';
import { StorableConfigService } from '../config/StorableConfigService';
import { DefaultHttpGatewayErrorHandler } from '../gateway/DefaultHttpGatewayErrorHandler';
import { QueueHttpGateway } from '../gateway/QueueHttpGateway';
import { LocalStorage } from '../storage/LocalStorage';
import { RawStorageAdapter } from '../storage/StorageAdapter';
import { PatchSyncService } from '../sync/PatchSyncService';
import { SyncService } from '../sync/SyncService';
import { CountableUserItem } from '../user-items/CountableUserItem';
import { RestorableCountableUserItem } from '../user-items/RestorableCountableUserItem';
import { ServiceSyncHandler } from '../user-items/ServiceSyncHandler';
import { UserItem } from '../user-items/UserItem';
import { UserItemCollection } from '../user-items/UserItemCollection';
import { UserItemFactory } from '../user-items/UserItemFactory';
import { UserItemManager } from '../user-items/UserItemManager';
import { User } from '../user/User';
import { UserAuthHandler } from '../user/UserAuthHandler';
import { UserFactory } from '../user/UserFactory';
import { UserManager } from '../user/UserManager';
import { UserService } from '../user/UserService';
import { UserSettings } from '../user/UserSettings';

export interface ProgramOptions {
  readonly backendUrl: string;
  readonly store: KeyValueStore;
  /** Runs the windows that tell of errors. */
  readonly run?: (action: string) => Promise<unknown>;
  readonly fetch?: typeof Fetch;
  /** Milliseconds between attempts to reach the backend. */
  readonly delay?: number;
}

const neverRun = (action: string) => Promise.reject(new Error(`Unexpected action: ${action}`));

/** A game without a game: everything that belongs to the player. */
export function createProgram({ backendUrl, store, run = neverRun, fetch = Fetch, delay }: ProgramOptions) {
  return new DI({
    HttpClient: DI.instance(HttpClient, fetch, {
      headers: { 'Content-Type': 'application/json' },
      stringifyBody: true,
      overrideMethods: ['patch'],
    }),
    Storage: DI.singleton(LocalStorage, { store: DI.raw(store) }),
    ConfigService: DI.singleton(
      StorableConfigService,
      { backendUrl },
      { storage: DI.cfg('Storage'), keys: ['state'] },
    ),
    ServiceGateway: DI.singleton(QueueHttpGateway, {
      httpClient: DI.cfg('HttpClient'),
      configService: DI.cfg('ConfigService'),
      urlConfigKey: 'backendUrl',
      errorHandling: true,
      errorHandler: DI.instance(DefaultHttpGatewayErrorHandler, {
        actionManager: { run },
        defaultAction: 'ShowNetworkErrorWindow',
        errorToActionMap: { ERROR_TYPE_UNAUTHORIZED: 'ShowSessionExpiredWindow' },
      }),
      delay,
    }),
    SyncServiceSettings: DI.record({ enableSync: true }),
    UserStorageAdapter: DI.instance(RawStorageAdapter, {
      storage: DI.cfg('Storage'),
      root: 'user',
      prefix: 'items',
    }),
    UserSyncService: DI.instance(
      SyncService,
      DI.from('SyncServiceSettings', {
        gateway: DI.cfg('ServiceGateway'),
        root: 'user',
        endpoint: 'items',
        adapter: DI.cfg('UserStorageAdapter'),
      }),
    ),
    SettingsSyncService: DI.instance(
      PatchSyncService,
      DI.from('SyncServiceSettings', {
        gateway: DI.cfg('ServiceGateway'),
        root: 'user',
        endpoint: 'settings',
        adapter: DI.instance(RawStorageAdapter, {
          storage: DI.cfg('Storage'),
          root: 'user',
          prefix: 'settings',
        }),
      }),
    ),
    UserItemFactory: DI.instance(UserItemFactory, {
      patterns: [
        { constructor: UserItem, options: { syncable: false }, patterns: ['entities'] },
        { constructor: CountableUserItem, patterns: ['resources:coin'] },
        { constructor: RestorableCountableUserItem, patterns: ['resources:energy'] },
      ],
    }),
    UserSettings: DI.singleton(UserSettings, {
      service: DI.cfg('SettingsSyncService'),
      settings: { music: true, sound: true },
    }),
    User: DI.instance(User, {
      settings: DI.cfg('UserSettings'),
      items: DI.instance(UserItemManager, {
        itemCollection: DI.instance(UserItemCollection, { factory: DI.cfg('UserItemFactory') }),
        syncHandler: DI.instance(ServiceSyncHandler, {
          service: DI.cfg('UserSyncService'),
          itemService: DI.instance(SyncService, {
            gateway: DI.cfg('ServiceGateway'),
            root: 'user',
            prefix: 'item',
          }),
        }),
        defaultItems: [
          { spec: 'resources', name: 'coin', amount: 10 },
          { spec: 'resources', name: 'energy', amount: 100 },
        ],
      }),
    }),
    UserManager: DI.singleton(UserManager),
    UserService: DI.singleton(UserService, { gateway: DI.cfg('ServiceGateway') }),
    UserAuthHandler: DI.instance(UserAuthHandler, {
      userManager: DI.cfg('UserManager'),
      userService: DI.cfg('UserService'),
      userFactory: DI.instance(UserFactory, { di: DI.self() }),
      payloadGetter: { get: async () => ({ appVersion: 'test' }) },
    }),
  });
}

/** What the game does when it starts. */
export async function signIn(program: DI, userId: string): Promise<User> {
  await program.create('UserAuthHandler').onSignIn({ type: 'device', userId });
  const user = program.create('UserManager').getCurrentUser();
  program.create('Storage').setPrefix(user.id ?? '');
  await program.create('ConfigService').init();
  await user.init();
  return user;
}
