import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import type { ModuleKey } from '#framework/meta-game/MetaModules';

/** For tables of actions: a module of the meta game, looked up when the action is built. */
export const metaModule = <Key extends ModuleKey>(key: Key) =>
  fresh(({ MetaGameManager }: Services) => MetaGameManager.modules[key]);
