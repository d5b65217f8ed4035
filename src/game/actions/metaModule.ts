import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import type { ModuleKey } from '#framework/meta-game/MetaModules';

/** In a table of actions: a module of the game that is played when the action begins. */
export const metaModule = <Key extends ModuleKey>(key: Key) =>
  fresh(({ MetaGameManager }: Services) => MetaGameManager.modules[key]);
