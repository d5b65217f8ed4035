import type { Services } from '#core/di/Services';
import { isRecord } from '#core/data/records';
import { Random } from '#core/random/Random';
import { I18NResourceHandler } from '#framework/i18n/I18NResourceHandler';
import { inBackground } from '#framework/inBackground';
import { BundleLoadTask } from '#framework/loading/BundleLoadTask';
import { BaseMetaModule } from '#framework/meta-game/BaseMetaModule';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { MusicMetaModule } from '#framework/meta-game/modules/MusicMetaModule';
import type { RestoreRule } from '#framework/meta-game/user-items/ItemRestoration';
import { RestoreUserItemMetaModule } from '#framework/meta-game/user-items/RestoreUserItemMetaModule';
import { ResourceResolver } from '#framework/resources/ResourceResolver';
import { Actions } from '../actions/Actions';
import { type Playlist, playlists } from '../configs/AudioConfig';
import { ConfigServiceKeys } from '../configs/ConfigServiceConfig';
import { UserItemName, UserItemSpec } from '../configs/UserItemConfig';
import { I18NConfigServiceHandler } from '../i18n/I18NConfigServiceHandler';
import type { UserLevels } from '../configs/UserLevelConfig';
import { eventModules } from '../events/eventModules';
import type { MoneyDashConfig } from '../events/EventMoneyDashConfig';
import { levelModules } from '../levels/levelModules';
import { offerModules } from '../offers/offerModules';
import { packModules, packRestoreRules } from '../offers/packModules';
import { dailyRewardModules } from '../rewards/dailyRewardModules';
import { boardModules } from './board/boardModules';
import { houseModules } from './house/houseModules';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    music: MusicMetaModule<Playlist>;
    restoreUserItem: RestoreUserItemMetaModule;
    /** Brings the texts of the story, of the board and of the items. */
    i18n: BaseMetaModule;
  }
}

const restoreItems: readonly RestoreRule[] = [
  { spec: UserItemSpec.Resources, name: UserItemName.Energy, restoreTimeout: 120, maxRestoreValue: 100 },
  ...packRestoreRules,
];

const loadTexts = ({ I18N, ConfigService }: Services) => {
  const handler = new I18NConfigServiceHandler({
    resourceHandler: new I18NResourceHandler(I18N),
    configService: ConfigService,
    destMap: { entities: { key: ConfigServiceKeys.EntitiesTranslates, addMode: true } },
  });
  const resources = ['meta', 'merge', 'entities'].map((dest) => ({ src: `i18n/${dest}`, dest, handler }));
  return new ResourceResolver({ resources });
};

const lastDay = ({ ConfigService }: Services): number => {
  const document = ConfigService.getValue(ConfigServiceKeys.DayTaskCollection);
  return (isRecord(document) && Number(document.availableDays)) || 1;
};

/** What the player reaches outside of the board, in the order in which it starts. */
export function commonModules(services: Services): MetaModules {
  const { AudioManager, ActionManager, ConfigService, RewardsHandler, UserManager, UserSettings } = services;
  const { items: userItemManager } = UserManager.getCurrentUser();
  const board = boardModules({
    userItemManager,
    orders: services.Orders,
    getProbability: () => ConfigService.getValue(ConfigServiceKeys.Probability),
    deliveries: {
      getDocument: () => ConfigService.getValue(ConfigServiceKeys.DeliveryTasks),
      createLoadTask: () => new BundleLoadTask('tasks/delivery/tasks', { asFile: true }),
    },
  });
  const house = houseModules({
    days: services.TaskConfig,
    stories: services.MetaTaskConfig,
    entities: board.entities,
    lastDay: lastDay(services),
    payHandlers: services.PayResources,
    rewardHandler: RewardsHandler,
    onShortage: (task) => inBackground(ActionManager.run(Actions.ShowCoinShortageWindow, { task })),
  });
  const events = eventModules({
    items: userItemManager,
    eventEmitter: services.EventEmitter,
    tasks: house.tasks,
    getMoneyDashConfig: () => ({
      sets: ConfigService.getValue(ConfigServiceKeys.EventMoneyDashSets) as MoneyDashConfig['sets'],
      rewards: ConfigService.getValue(ConfigServiceKeys.EventMoneyDashRewards) as MoneyDashConfig['rewards'],
    }),
  });
  const offers = offerModules({
    userManager: UserManager,
    adService: services.AdService,
    paymentService: services.PaymentService,
    getOrders: () => board.orders.getCollection(),
    getSlotCount: () => board.inventory.slotCount,
    hasCompletedTutorial: (key) => board.tutorials.hasCompleted(key),
    isCoinEventActive: () => events.moneyDash.getCurrentStateKey() === 'active',
  });
  return {
    music: new MusicMetaModule({
      audioManager: AudioManager,
      random: new Random(),
      playlists,
      userSettings: UserSettings,
    }),
    restoreUserItem: new RestoreUserItemMetaModule({
      userItemManager,
      userItemPayload: { sourced: 'timer' },
      restoreItems,
    }),
    ...board,
    ...levelModules({
      userItemManager,
      getLevels: () => ConfigService.getValue(ConfigServiceKeys.UserLevel) as UserLevels,
      rewardsHandler: RewardsHandler,
    }),
    ...house,
    i18n: new BaseMetaModule({ resourceResolver: loadTexts(services) }),
    ...offers,
    ...dailyRewardModules(userItemManager),
    ...events,
    ...packModules({ userManager: UserManager, offers: offers.offers, moneyDash: events.moneyDash }),
  };
}
