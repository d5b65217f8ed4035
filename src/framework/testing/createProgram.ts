import { DI } from '#core/di/DI';
import { one } from '#core/di/plain';
import type { KeyValueStore } from '#system/storage';
import { ActionManager } from '../actions/ActionManager';
import { FunctionAction } from '../actions/FunctionAction';
import { StorableConfigService } from '../config/StorableConfigService';
import { type PlayerContent, playerServices } from '../user/playerServices';
import type { User } from '../user/User';
import { CountableUserItem } from '../user-items/CountableUserItem';
import { RestorableCountableUserItem } from '../user-items/RestorableCountableUserItem';
import { UserItem, type UserItemData } from '../user-items/UserItem';
import type { UserItemPatterns } from '../user-items/UserItemFactory';

export interface ProgramOptions extends Partial<PlayerContent> {
  /** Without a backend, everything is stored on the device only. */
  readonly backendUrl?: string;
  readonly store: KeyValueStore;
  /** Runs the actions that show errors. */
  readonly run?: (action: string, options?: unknown) => Promise<unknown>;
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

/** The services of the player without a game around them. */
export function createProgram({
  backendUrl,
  run = neverRun,
  patterns = PATTERNS,
  defaultItems = DEFAULT_ITEMS,
  ...player
}: ProgramOptions) {
  return new DI({
    ...playerServices({
      patterns,
      defaultItems,
      settings: { music: true, sound: true },
      payloadGetter: DI.raw({ get: async () => ({ appVersion: 'test' }) }),
      ...player,
    }),
    ActionManager: one(
      () => new ActionManager({ create: (name, [options]) => new FunctionAction(() => run(name, options)) }),
    ),
    ConfigService: one(
      ({ Storage }) => new StorableConfigService({ backendUrl }, { storage: Storage, keys: ['state'] }),
    ),
    SyncServiceSettings: DI.record({ enableSync: backendUrl !== undefined }),
  });
}

/** Signs a player in, as the start of the game does. */
export async function signIn(program: DI, userId: string): Promise<User> {
  await program.create('UserAuthHandler').onSignIn({ type: 'device', userId });
  const user = program.create('UserManager').getCurrentUser();
  program.create('Storage').setPrefix(user.id ?? '');
  await program.create('ConfigService').init();
  await user.init();
  return user;
}
