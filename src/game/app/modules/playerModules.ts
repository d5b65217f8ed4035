import type { UserLevels } from '#game/rewards/levels/UserLevelConfig';
import { eventModules, type EventModulesOptions } from '#game/events/eventModules';
import { levelModules } from '#game/rewards/levels/levelModules';
import { offerModules, type OfferModulesOptions } from '#game/shop/offers/offerModules';
import { packModules } from '#game/shop/offers/packModules';
import { dailyRewardModules } from '#game/rewards/daily/dailyRewardModules';
import type { RewardsHandler } from '#game/rewards/RewardsHandler';
import { boardModules, type BoardModulesOptions } from '#game/merge/modules/boardModules';
import { houseModules, type HouseModulesOptions } from '#game/house/modules/houseModules';

export interface PlayerModulesOptions
  extends
    Pick<OfferModulesOptions, 'userManager' | 'adService' | 'paymentService'>,
    Pick<BoardModulesOptions, 'orders' | 'getProbability' | 'deliveries'>,
    Pick<HouseModulesOptions, 'days' | 'stories' | 'lastDay' | 'payHandlers' | 'onShortage'>,
    Pick<EventModulesOptions, 'eventEmitter' | 'getMoneyDashConfig'> {
  readonly rewardsHandler: RewardsHandler;
  readonly getLevels: () => UserLevels;
}

export type PlayerMetaModules = ReturnType<typeof playerModules>;

/** All that a player reaches, on the board and outside of it. */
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
    ...board,
    ...levelModules({ ...options, userItemManager: items, rewardsHandler }),
    ...house,
    ...offers,
    ...dailyRewardModules(items),
    ...events,
    ...packModules({ userManager, offers: offers.offers, moneyDash: events.moneyDash }),
  };
}
