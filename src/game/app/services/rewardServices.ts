import type { ServiceTable } from '#core/di/DI';
import { one } from '#core/di/plain';
import { input } from '#engine/input/input';
import { scenes } from '#engine/scenes/scenes';
import type { ICondition } from '#framework/conditions/ICondition';
import { inBackground } from '#framework/inBackground';
import { ConditionConfig } from '#game/actions/ConditionConfig';
import { Playback } from '#game/kit/sounds/AudioConfig';
import { createRewardsHandler } from '#game/rewards/createRewardsHandler';
import { RewardNodeGenerator } from '#game/rewards/view/RewardNodeGenerator';
import { describeProduct, type MoneyProduct, moneyProducts } from '#game/shop/offers/products';
import { CashDesk } from '#game/shop/payments/CashDesk';
import { createPurchaseHandler } from '#game/shop/payments/createPurchaseHandler';
import { PaymentService } from '#platform/payments/PaymentService';
import { plugins } from '#system/plugins';

declare module '#core/di/Services' {
  interface Services {
    /** Sells goods for money. */
    PaymentService: PaymentService<MoneyProduct>;
    /** Sells goods for money and for crystals. */
    CashDesk: CashDesk;
    /** Whether the shop has anything to sell to this player. */
    ShopAvailableCondition: ICondition;
  }
}

/** Rewards and purchases. */
export const rewardServices = {
  PaymentService: one((services) => {
    const payments = new PaymentService({
      store: plugins.InAppPurchase,
      storeType: 'google-play',
      catalogue: moneyProducts,
      describe: describeProduct,
      screenLocker: services.ScreenLocker,
      nextTouch: () =>
        new Promise((resolve) => input.canvas?.addEventListener('pointerdown', resolve, { once: true })),
      deliver: createPurchaseHandler({
        userManager: services.UserManager,
        gateway: services.ServiceGateway,
        autosave: services.Autosave,
        progress: services.ProgressGateway,
      }),
    });
    payments.events.on(PaymentService.EVENT_CONSUME_COMPLETE, () =>
      services.PlaySound(Playback.PurchaseComplete),
    );
    payments.events.on(PaymentService.EVENT_PAYMENT_LATE, () =>
      services.ActionManager.run('ShowRefusedPurchaseWindow'),
    );
    return payments;
  }),
  CashDesk: one(
    ({ ActionManager, PaymentService, UserManager }) =>
      new CashDesk({
        userManager: UserManager,
        paymentService: PaymentService,
        onRefusal: () => inBackground(ActionManager.run('ShowRefusedPurchaseWindow')),
      }),
  ),
  ShopAvailableCondition: one((services) => ({
    check: () =>
      ConditionConfig.InAppPurchaseAvailableCondition(services) ||
      ConditionConfig.InGamePurchaseAvailableCondition(services),
  })),
  RewardsHandler: one(({ MetaGameManager, UserManager }) =>
    createRewardsHandler({
      userManager: UserManager,
      // A getter, since some rewards are given before the meta game is complete.
      entityPoolGetter: { get: () => MetaGameManager.modules.entityPool },
    }),
  ),
  RewardNodeGenerator: one(() => new RewardNodeGenerator({ getParent: () => scenes.find('Canvas') })),
} satisfies ServiceTable;
