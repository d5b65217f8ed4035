import type { ModuleMenuGenerator } from '#framework/meta-game/MetaModule';
import type { RestoreRule } from '#framework/meta-game/user-items/ItemRestoration';
import { RestoreUserItemMetaModule } from '#framework/meta-game/user-items/RestoreUserItemMetaModule';
import { eventModules, type EventModulesOptions } from '#game/events/eventModules';
import { houseModules, type HouseModulesOptions } from '#game/house/modules/houseModules';
import { boardModules, type BoardModulesOptions } from '#game/merge/modules/boardModules';
import { FULL_ENERGY, SECONDS_PER_ENERGY } from '#game/player/energy';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import { dailyRewardModules } from '#game/rewards/daily/dailyRewardModules';
import { levelModules } from '#game/rewards/levels/levelModules';
import type { UserLevels } from '#game/rewards/levels/UserLevelConfig';
import type { RewardsHandler } from '#game/rewards/RewardsHandler';
import { offerModules, type OfferModulesOptions } from '#game/shop/offers/offerModules';
import { packModules, packRestoreRules } from '#game/shop/offers/packModules';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    restoreUserItem: RestoreUserItemMetaModule;
  }
}

const restoreItems: readonly RestoreRule[] = [
  {
    spec: UserItemSpec.Resources,
    name: UserItemName.Energy,
    restoreTimeout: SECONDS_PER_ENERGY,
    maxRestoreValue: FULL_ENERGY,
  },
  ...packRestoreRules,
];

export interface PlayerModulesOptions
  extends
    Pick<OfferModulesOptions, 'userManager' | 'adService' | 'paymentService'>,
    Pick<BoardModulesOptions, 'getCatalogue' | 'orders' | 'getProbability' | 'deliveries'>,
    Pick<HouseModulesOptions, 'days' | 'stories' | 'lastDay' | 'payHandlers' | 'onShortage'>,
    Pick<EventModulesOptions, 'eventEmitter' | 'getMoneyDashConfig'> {
  readonly rewardsHandler: RewardsHandler;
  readonly getLevels: () => UserLevels;
  /** The menu for testers. */
  readonly dailyRewardMenu?: ModuleMenuGenerator;
}

/** All modules with the player's progress, on the board and outside of it, in the order in which they start. */
export function playerModules({ rewardsHandler, ...options }: PlayerModulesOptions) {
  const { userManager } = options;
  const { items } = userManager.getCurrentUser();
  const board = boardModules({ ...options, userItemManager: items });
  const house = houseModules({ ...options, entities: board.entities, rewardHandler: rewardsHandler });
  const events = eventModules({ ...options, items, tasks: house.tasks });
  const offers = offerModules({
    ...options,
    getOrders: () => board.orders.getCollection(),
    getSlotCount: () => board.inventory.slotCount,
    hasCompletedTutorial: (key) => board.tutorials.hasCompleted(key),
    isCoinEventActive: () => events.moneyDash.getCurrentStateKey() === 'active',
  });
  return {
    restoreUserItem: new RestoreUserItemMetaModule({
      userItemManager: items,
      userItemPayload: { sourced: 'timer' },
      restoreItems,
    }),
    ...board,
    ...levelModules({ ...options, userItemManager: items, rewardsHandler }),
    ...house,
    ...offers,
    ...dailyRewardModules(items, options.dailyRewardMenu),
    ...events,
    ...packModules({ userManager, offers: offers.offers, moneyDash: events.moneyDash }),
  };
}
