import type { ServiceTable } from '#core/di/DI';
import { one } from '#core/di/plain';
import { scenes } from '#engine/scenes/scenes';
import type { ICondition } from '#framework/conditions/ICondition';
import type { AdAvailability } from '#framework/offers/OfferState';
import { CrystalPayments } from '#game/shop/offers/CrystalPayments';
import type { PaymentService } from '#game/shop/offers/products';
import { sellsGoods } from '#game/player/sellsGoods';
import { createRewardsHandler } from '#game/rewards/createRewardsHandler';
import { RewardNodeGenerator } from '#game/rewards/view/RewardNodeGenerator';

declare module '#core/di/Services' {
  interface Services {
    PaymentService: PaymentService;
    AdService: AdAvailability;
    /** Whether the shop has anything for the player. */
    ShopAvailableCondition: ICondition;
  }
}

/** Rewards, purchases and advertisements. */
export const rewardServices = {
  PaymentService: one(({ UserManager }) => new CrystalPayments(UserManager)),
  // There are no advertisements yet.
  AdService: one(() => ({ isAvailable: () => false, hasAd: () => false })),
  ShopAvailableCondition: one(({ PaymentService: payments, UserManager }) => ({
    check: () => payments.isAvailable() || sellsGoods(UserManager.getCurrentUser().items),
  })),
  RewardsHandler: one(({ MetaGameManager, UserManager }) =>
    createRewardsHandler({
      userManager: UserManager,
      // Some rewards come while the game is still being opened.
      entityPoolGetter: { get: () => MetaGameManager.modules.entityPool },
    }),
  ),
  RewardNodeGenerator: one(() => new RewardNodeGenerator({ getParent: () => scenes.find('Canvas') })),
} satisfies ServiceTable;
