import { DI, type ServiceTable } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import { MetaGame } from '#framework/meta-game/MetaGame';
import { MetaGameManager } from '#framework/meta-game/MetaGameManager';
import { SceneName } from '../configs/SceneConfig';
import { commonModules } from '../meta-game/commonModules';

/** The one game that there is around the board. */
const KEY = 'common';

export const metaGameServices = {
  MetaGameManager: DI.singleton(MetaGameManager, {
    di: DI.self(),
    metaGamesConfig: ['CommonMetaGame'],
    defaultMetaGameKey: KEY,
  }),
  CommonMetaGame: fresh(
    (services) =>
      new MetaGame({
        key: KEY,
        // The map is not open yet.
        scene: SceneName.Merge,
        service: services.MetaSyncService,
        modules: commonModules(services),
      }),
  ),
} satisfies ServiceTable;
