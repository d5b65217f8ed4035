import { DI, type ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import { DevConsole } from '#framework/dev-console/DevConsole';
import { MetaGameDevConsoleMenuGenerator } from '#framework/dev-console/metaMenus';
import { MetaGame } from '#framework/meta-game/MetaGame';
import { MetaGameManager } from '#framework/meta-game/MetaGameManager';
import { SceneName } from '#game/actions/scenes/SceneConfig';
import { commonModules } from '../modules/commonModules';
import { testerMenu } from '../testers/testerMenu';

const COMMON_META_GAME = 'common';

export const metaGameServices = {
  MetaGameManager: DI.singleton(MetaGameManager, {
    di: DI.self(),
    metaGamesConfig: ['CommonMetaGame'],
    defaultMetaGameKey: COMMON_META_GAME,
  }),
  CommonMetaGame: fresh(
    (services) =>
      new MetaGame({
        key: COMMON_META_GAME,
        scene: SceneName.Main,
        service: services.MetaSyncService,
        modules: commonModules(services),
        devConsoleMenuGenerator: new MetaGameDevConsoleMenuGenerator({
          resetTitle: 'Begin the house anew, and keep the board',
          restart: () => services.ActionManager.run('LoadStartScene'),
        }),
      }),
  ),
  DevConsole: one(
    (services) =>
      new DevConsole(services.ConfigService, {
        generate: () => ({
          ...testerMenu(services),
          ...services.MetaGameManager.getCurrentMetaGame()?.getDevConsoleItems(),
        }),
      }),
  ),
} satisfies ServiceTable;
