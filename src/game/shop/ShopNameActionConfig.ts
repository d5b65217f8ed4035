import type { ActionTable } from '#framework/actions/ActionNames';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import { nothingDone, type Purchase } from '#framework/shop/purchaseActions';
import type { Product, ProductType } from './offers/products';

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
    PurchaseFromShopTab: Purchase & { product: Pick<Product, 'type'> };
    ShopTabRewardAnimation: ActionNames['ShopItemRewardAnimation'] & { product?: Pick<Product, 'type'> };
    OfferRewardAnimation: ActionNames['ShopItemRewardAnimation'];
    /**
     * Closes the present window first. It is used by notices, since the shop would otherwise open above another shop.
     */
    CloseAndShowInAppShopWindow: null;
    /** Opens the shop. If it is open already, it then shows only the rubies. */
    FilterShopWindowContent: null;
  }
}

interface Way {
  /** The action that sells the goods if the player can pay. */
  readonly sell: 'CheckApplicationPurchase' | 'CheckApplicationPurchaseFromInAppShop';
  /** The action that shows the goods after the purchase. */
  readonly show?: 'ShopItemRewardAnimation' | 'OfferRewardAnimation' | 'PurchaseReceiveRewardAnimation';
}

/** How the shop sells each type of product. It does not sell other types. */
const ways: Readonly<Partial<Record<ProductType, Way>>> = {
  offerReroll: { sell: 'CheckApplicationPurchase' },
  flashSale: { sell: 'CheckApplicationPurchase', show: 'ShopItemRewardAnimation' },
  starter: { sell: 'CheckApplicationPurchaseFromInAppShop', show: 'OfferRewardAnimation' },
  moneyDash: { sell: 'CheckApplicationPurchaseFromInAppShop', show: 'OfferRewardAnimation' },
  crystal: { sell: 'CheckApplicationPurchaseFromInAppShop', show: 'PurchaseReceiveRewardAnimation' },
};

/**
 * Other names for the action that opens the shop. The shop shows only the departments that are available: goods for
 * crystals from a certain level on, and the others if the store accepts money.
 */
export const ShopNameActionConfig = {
  DoShowShopWindow: proxy('DoShowInAppTabsShopWindow'),
  DoShowTabsShopWindow: proxy('ShowTabsShopWindow', { department: 'inApp' }),
  DoShowInAppShopWindow: proxy('DoShowInAppTabsShopWindow'),
  ShowInAppShopWindow: proxy('ShowTabsShopWindow', { department: 'inApp' }),
  ShowInAppTabsShopWindow: proxy('ShowTabsShopWindow', { department: 'inApp' }),
  DoShowInGameShopWindow: proxy('DoShowInGameTabsShopWindow'),
  ShowInGameShopWindow: proxy('ShowTabsShopWindow', { department: 'inGame' }),
  ShowInGameTabsShopWindow: proxy('ShowTabsShopWindow', { department: 'inGame' }),
  PurchaseFromShopTab({ ActionManager }, { product, closeAfter }) {
    const way = ways[product.type];
    return way ? ActionManager.run(way.sell, { product, closeAfter }) : nothingDone();
  },
  async ShopTabRewardAnimation({ ActionManager }, { product, ...told }) {
    const show = product ? ways[product.type]?.show : 'ShopItemRewardAnimation';
    if (show) await ActionManager.run(show, told);
  },
  OfferRewardAnimation: proxy('ShopItemRewardAnimation'),
  CloseAndShowInAppShopWindow: sequence(proxy('CloseCurrentWindow'), proxy('FilterShopWindowContent')),
  async FilterShopWindowContent({ ActionManager, PaymentService, WindowManager }) {
    const window = WindowManager.getCurrentWindow();
    // If the store does not sell rubies, there is only a notice, and the shop must stay open below it.
    const isInShop = PaymentService.isAvailable() && window?.key === 'Shop';
    if (!isInShop) return ActionManager.run('DoShowInAppTabsShopWindow');
    await WindowManager.close(window);
    await ActionManager.run('ShowTabsShopWindow', { department: 'inApp', shelf: 'crystal' });
  },
} satisfies Partial<ActionTable>;
