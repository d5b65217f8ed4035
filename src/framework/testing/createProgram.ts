import { DI } from '#core/di/DI';
import { Fetch } from '#core/http/Fetch';
import { HttpClient } from '#core/http/HttpClient';
import type { KeyValueStore } from '#system/storage';
import { StorableConfigService } from '../config/StorableConfigService';
import { DefaultHttpGatewayErrorHandler } from '../gateway/DefaultHttpGatewayErrorHandler';
import { QueueHttpGateway } from '../gateway/QueueHttpGateway';
import { Autosave } from '../storage/Autosave';
import { LocalStorage } from '../storage/LocalStorage';
import { ObjectStorageAdapter, RawStorageAdapter } from '../storage/StorageAdapter';
import { MetaSyncService } from '../sync/MetaSyncService';
import { PatchSyncService } from '../sync/PatchSyncService';
import { ProgressGateway } from '../sync/ProgressGateway';
import { SyncService } from '../sync/SyncService';
import { CountableUserItem } from '../user-items/CountableUserItem';
import { RestorableCountableUserItem } from '../user-items/RestorableCountableUserItem';
import { ServiceSyncHandler } from '../user-items/ServiceSyncHandler';
import { UserItem, type UserItemData } from '../user-items/UserItem';
import { UserItemCollection } from '../user-items/UserItemCollection';
import { UserItemFactory, type UserItemPatterns } from '../user-items/UserItemFactory';
import { UserItemManager } from '../user-items/UserItemManager';
import { User } from '../user/User';
import { UserAuthHandler } from '../user/UserAuthHandler';
import { UserFactory } from '../user/UserFactory';
import { UserManager } from '../user/UserManager';
import { UserService } from '../user/UserService';
import { UserSettings } from '../user/UserSettings';

export interface ProgramOptions {
  /** Without one, the device is all there is. */
  readonly backendUrl?: string;
  readonly store: KeyValueStore;
  /** Runs the windows that tell of errors. */
  readonly run?: (action: string) => Promise<unknown>;
  readonly fetch?: typeof Fetch;
  /** Milliseconds between attempts to reach the backend. */
  readonly delay?: number;
  /** What the player can have, and has from the start. */
  readonly patterns?: readonly UserItemPatterns[];
  readonly defaultItems?: readonly UserItemData[];
}

const PATTERNS: readonly UserItemPatterns[] = [
  { constructor: UserItem, options: { syncable: false }, patterns: ['entities'] },
  { constructor: CountableUserItem, patterns: ['resources:coin'] },
  { constructor: RestorableCountableUserItem, patterns: ['resources:energy'] },
];
const DEFAULT_ITEMS: readonly UserItemData[] = [
  { spec: 'resources', name: 'coin', amount: 10 },
  { spec: 'resources', name: 'energy', amount: 100 },
];

const neverRun = (action: string) => Promise.reject(new Error(`Unexpected action: ${action}`));

/** A game without a game: everything that belongs to the player. */
export function createProgram({
  backendUrl,
  store,
  run = neverRun,
  fetch = Fetch,
  delay,
  patterns = PATTERNS,
  defaultItems = DEFAULT_ITEMS,
}: ProgramOptions) {
  return new DI({
    HttpClient: DI.instance(HttpClient, fetch, {
      headers: { 'Content-Type': 'application/json' },
      stringifyBody: true,
      overrideMethods: ['patch'],
    }),
    Autosave: DI.singleton(Autosave, {
      store: DI.raw(store),
      onLost: DI.raw(() => void run('ShowSessionExpiredWindow')),
    }),
    Storage: DI.singleton(LocalStorage, { autosave: DI.cfg('Autosave') }),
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
    ProgressGateway: DI.singleton(ProgressGateway, {
      gateway: DI.cfg('ServiceGateway'),
      autosave: DI.cfg('Autosave'),
      storage: DI.cfg('Storage'),
    }),
    SyncServiceSettings: DI.record({ enableSync: backendUrl !== undefined }),
    UserStorageAdapter: DI.instance(RawStorageAdapter, {
      storage: DI.cfg('Storage'),
      root: 'user',
      prefix: 'items',
    }),
    UserSyncService: DI.instance(
      SyncService,
      DI.from('SyncServiceSettings', {
        gateway: DI.cfg('ProgressGateway'),
        root: 'user',
        endpoint: 'items',
        adapter: DI.cfg('UserStorageAdapter'),
      }),
    ),
    SettingsSyncService: DI.instance(
      PatchSyncService,
      DI.from('SyncServiceSettings', {
        gateway: DI.cfg('ProgressGateway'),
        root: 'user',
        endpoint: 'settings',
        adapter: DI.instance(RawStorageAdapter, {
          storage: DI.cfg('Storage'),
          root: 'user',
          prefix: 'settings',
        }),
      }),
    ),
    MetaSyncService: DI.instance(
      MetaSyncService,
      DI.from('SyncServiceSettings', {
        gateway: DI.cfg('ProgressGateway'),
        root: 'meta',
        endpoint: 'common',
        adapter: DI.instance(ObjectStorageAdapter, {
          storage: DI.cfg('Storage'),
          root: 'meta',
          prefix: 'common',
        }),
      }),
    ),
    UserItemFactory: DI.instance(UserItemFactory, { patterns }),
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
          itemService: DI.instance(
            SyncService,
            DI.from('SyncServiceSettings', {
              gateway: DI.cfg('ProgressGateway'),
              root: 'user',
              prefix: 'item',
            }),
          ),
        }),
        defaultItems,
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
