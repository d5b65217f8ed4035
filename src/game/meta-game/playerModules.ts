import type { UserLevels } from '../configs/UserLevelConfig';
import { eventModules, type EventModulesOptions } from '../events/eventModules';
import { levelModules } from '../levels/levelModules';
import { offerModules, type OfferModulesOptions } from '../offers/offerModules';
import { packModules } from '../offers/packModules';
import { dailyRewardModules } from '../rewards/dailyRewardModules';
import type { RewardsHandler } from '../rewards/RewardsHandler';
import { boardModules, type BoardModulesOptions } from './board/boardModules';
import { houseModules, type HouseModulesOptions } from './house/houseModules';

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
