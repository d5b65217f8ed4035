import type { ActionTable } from '#framework/actions/ActionNames';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import type { Purchase } from '#framework/shop/purchaseActions';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    DoShowShopWindow: null;
    DoShowTabsShopWindow: null;
    DoShowInAppShopWindow: null;
    ShowInAppShopWindow: null;
    ShowInAppTabsShopWindow: null;
    DoShowInGameShopWindow: null;
    ShowInGameShopWindow: null;
    ShowInGameTabsShopWindow: null;
    PurchaseFromShopTab: Purchase;
    CheckApplicationPurchaseFromInAppShop: Purchase;
    ShopTabRewardAnimation: ActionNames['ShopItemRewardAnimation'];
    OfferRewardAnimation: ActionNames['ShopItemRewardAnimation'];
    /** From a notice: a shop below it would be covered by a second one. */
    CloseAndShowInAppShopWindow: null;
    /** Shows the rubies, in place of what an open shop shows. */
    FilterShopWindowContent: null;
  }
}

/** Other names of the one shop. It shows what is open: goods for crystals from some level on, the rest if money is taken. */
export const ShopNameActionConfig = {
  DoShowShopWindow: proxy('DoShowInAppTabsShopWindow'),
  DoShowTabsShopWindow: proxy('DoShowInAppTabsShopWindow'),
  DoShowInAppShopWindow: proxy('DoShowInAppTabsShopWindow'),
  ShowInAppShopWindow: proxy('ShowTabsShopWindow', { department: 'inApp' }),
  ShowInAppTabsShopWindow: proxy('ShowTabsShopWindow', { department: 'inApp' }),
  DoShowInGameShopWindow: proxy('DoShowInGameTabsShopWindow'),
  ShowInGameShopWindow: proxy('ShowTabsShopWindow', { department: 'inGame' }),
  ShowInGameTabsShopWindow: proxy('ShowTabsShopWindow', { department: 'inGame' }),
  PurchaseFromShopTab: proxy('CheckApplicationPurchase'),
  CheckApplicationPurchaseFromInAppShop: proxy('CheckApplicationPurchase'),
  ShopTabRewardAnimation: proxy('ShopItemRewardAnimation'),
  OfferRewardAnimation: proxy('ShopItemRewardAnimation'),
  CloseAndShowInAppShopWindow: sequence(proxy('CloseCurrentWindow'), proxy('FilterShopWindowContent')),
  async FilterShopWindowContent({ ActionManager, PaymentService, WindowManager }) {
    const window = WindowManager.getCurrentWindow();
    // Without rubies for money only a notice comes up, after which the player goes on where they were.
    if (PaymentService.isAvailable() && window?.key === 'Shop') await WindowManager.close(window);
    await ActionManager.run('DoShowInAppTabsShopWindow');
  },
} satisfies Partial<ActionTable>;
