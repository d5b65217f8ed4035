import { isRecord } from '#core/data/records';
import type { Services } from '#core/di/Services';
import { Random } from '#core/random/Random';
import { I18NResourceHandler } from '#framework/i18n/I18NResourceHandler';
import { inBackground } from '#framework/inBackground';
import { BundleLoadTask } from '#framework/loading/BundleLoadTask';
import { BaseMetaModule } from '#framework/meta-game/BaseMetaModule';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { MusicMetaModule } from '#framework/meta-game/modules/MusicMetaModule';
import { ScenarioMetaModule } from '#framework/meta-game/scenario/ScenarioMetaModule';
import { ResourceResolver } from '#framework/resources/ResourceResolver';
import { IntervalMetaModuleDevConsoleMenuGenerator } from '#framework/rewards/IntervalMetaModuleDevConsoleMenuGenerator';
import type { MoneyDashConfig } from '#game/events/coin/EventMoneyDashConfig';
import { type Playlist, playlists } from '#game/kit/sounds/AudioConfig';
import type { ItemCatalogue } from '#game/merge/items/itemFamilies';
import type { UserLevels } from '#game/rewards/levels/UserLevelConfig';
import { ConfigServiceKeys } from '#game/values/documents/ConfigServiceConfig';
import { I18NConfigServiceHandler } from '#game/values/documents/I18NConfigServiceHandler';
import { scenarioTable } from '../scenarioTable';
import { playerModules } from './playerModules';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    music: MusicMetaModule<Playlist>;
    /** Loads the texts of the story, of the board and of the items. */
    i18n: BaseMetaModule;
    scenario: ScenarioMetaModule;
  }
}

const loadTexts = ({ I18N, ConfigService }: Services) => {
  const handler = new I18NConfigServiceHandler({
    resourceHandler: new I18NResourceHandler(I18N),
    configService: ConfigService,
    destMap: { entities: { key: ConfigServiceKeys.EntitiesTranslates, addMode: true } },
  });
  const resources = ['meta', 'merge', 'entities'].map((dest) => ({
    src: `i18n/${dest}`,
    dest,
    handler,
    isNeeded: true,
  }));
  return new ResourceResolver({ resources });
};

const lastDay = ({ ConfigService }: Services): number => {
  const document = ConfigService.getValue(ConfigServiceKeys.DayTaskCollection);
  return (isRecord(document) && Number(document.availableDays)) || 1;
};

/** The modules with the player's progress outside of the board, in the order in which they start. */
export function commonModules(services: Services): MetaModules {
  const { AudioManager, ActionManager, ConfigService, UserManager, UserSettings } = services;
  const player = playerModules({
    userManager: UserManager,
    adService: services.AdService,
    paymentService: services.PaymentService,
    eventEmitter: services.EventEmitter,
    rewardsHandler: services.RewardsHandler,
    payHandlers: services.PayResources,
    orders: services.Orders,
    days: services.TaskConfig,
    stories: services.MetaTaskConfig,
    lastDay: lastDay(services),
    deliveries: {
      getDocument: () => ConfigService.getValue(ConfigServiceKeys.DeliveryTasks),
      createLoadTask: () => new BundleLoadTask('tasks/delivery/tasks', { asFile: true }),
    },
    getCatalogue: () => ConfigService.getValue(ConfigServiceKeys.Entities) as ItemCatalogue,
    getProbability: () => ConfigService.getValue(ConfigServiceKeys.Probability),
    getLevels: () => ConfigService.getValue(ConfigServiceKeys.UserLevel) as UserLevels,
    getMoneyDashConfig: () => ({
      sets: ConfigService.getValue(ConfigServiceKeys.EventMoneyDashSets) as MoneyDashConfig['sets'],
      rewards: ConfigService.getValue(ConfigServiceKeys.EventMoneyDashRewards) as MoneyDashConfig['rewards'],
    }),
    dailyRewardMenu: new IntervalMetaModuleDevConsoleMenuGenerator({
      actionManager: ActionManager,
      runMetaGameAction: 'LoadStartScene',
      showWindowAction: 'ShowDailyRewardWindow',
    }),
    onShortage: (task) => inBackground(ActionManager.run('ShowCoinShortageWindow', { task })),
  });
  return {
    music: new MusicMetaModule({
      audioManager: AudioManager,
      random: new Random(),
      playlists,
      userSettings: UserSettings,
    }),
    ...player,
    i18n: new BaseMetaModule({ resourceResolver: loadTexts(services) }),
    scenario: new ScenarioMetaModule({ scenarios: scenarioTable }),
  };
}
