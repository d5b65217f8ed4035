import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import type { ModuleKey } from '#framework/meta-game/MetaModules';

/** Looks up a module of the meta game when the action is built, for tables of actions. */
export const metaModule = <Key extends ModuleKey>(key: Key) =>
  fresh(({ MetaGameManager }: Services) => MetaGameManager.modules[key]);
