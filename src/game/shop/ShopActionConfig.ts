import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { answers } from '#framework/actions/ActionCaller';
import type { ActionTable } from '#framework/actions/ActionNames';
import { proxy } from '#framework/actions/ProxyAction';
import {
  CheckApplicationPurchaseAction,
  type Purchase,
  PurchaseAction,
} from '#framework/shop/purchaseActions';
import { when } from '#game/actions/ConditionConfig';
import { metaModule } from '#game/actions/metaModule';
import { ShowHelpWindowAction } from '#game/kit/notices/ShowHelpWindowAction';
import { sellsGoods } from '#game/player/sellsGoods';
import { UserItemSpec } from '#game/player/UserItemConfig';
import { AdActionConfig } from './AdActionConfig';
import { ShowEnergyWindowAction } from './energy/ShowEnergyWindowAction';
import { BuyOfferAction } from './offers/BuyOfferAction';
import type { GameOffer } from './offers/createOfferFactory';
import { moneyDepartment } from './packs/moneyDepartment';
import { PackActionConfig } from './packs/PackActionConfig';
import { Packs } from './packs/Packs';
import { ShopNameActionConfig } from './ShopNameActionConfig';
import { goodsDepartment } from './window/goodsDepartment';
import type { DepartmentName, Shelf } from './window/Shelf';
import { ShowShopWindowAction } from './window/ShowShopWindowAction';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    ShowTabsShopWindow: { department: DepartmentName; shelf?: Shelf['name'] };
    DoShowInGameTabsShopWindow: null;
    DoShowInAppTabsShopWindow: null;
    ShowEnergyShopWindow: null;
    /** Buys an offer of a window. */
    BuyOffer: { offer: GameOffer };
    /** Buys a product without an offer. */
    CheckApplicationPurchase: Purchase;
    /** Does the same in the shop for rubies, where a player with too few of them needs no notice. */
    CheckApplicationPurchaseFromInAppShop: Purchase;
    Purchase: Purchase;
    /** Shown if the player may have paid, but the store or the backend does not confirm the payment. */
    ShowRefusedPurchaseWindow: null;
  }
}

const windowManager = DI.cfg('WindowManager');
const updatableOffers = metaModule('updatableOffers');
const items = fresh(({ UserManager }: Services) => UserManager.getCurrentUser().items);

/** Actions that let the player buy something. */
export const ShopActionConfig = {
  ...ShopNameActionConfig,
  ...PackActionConfig,
  ...AdActionConfig,
  DoShowInGameTabsShopWindow: proxy('ShowTabsShopWindow', { department: 'inGame' }),
  DoShowInAppTabsShopWindow: when(
    'InAppPurchaseAvailableCondition',
    { action: 'ShowTabsShopWindow', options: { department: 'inApp' } },
    'NoCrystall',
  ),
  ShowTabsShopWindow: DI.instance(ShowShopWindowAction, {
    windowManager,
    window: 'Shop',
    departments: fresh(
      ({ MetaGameManager: { modules }, PaymentService: payments, UserManager }: Services) => {
        const { items } = UserManager.getCurrentUser();
        return [
          moneyDepartment(modules.offers, new Packs({ modules, items }), () => payments.isAvailable()),
          goodsDepartment(modules.updatableOffers, () => sellsGoods(items)),
        ];
      },
    ),
    items,
    updatableOffers,
    adService: DI.cfg('AdService'),
    flyingRewards: DI.cfg('FlyingRewards'),
    backdropManager: DI.cfg('BackdropManager'),
    caller: answers(ShowShopWindowAction, {
      buy: 'BuyOffer',
      exchange: 'CheckApplicationPurchase',
      itemInfo: 'ShowEntityLineWindow',
    }),
  }),
  ShowEnergyShopWindow: DI.instance(ShowEnergyWindowAction, {
    windowManager,
    window: 'EnergyBuy',
    offers: metaModule('offers'),
    items,
    adService: DI.cfg('AdService'),
    flyingRewards: DI.cfg('FlyingRewards'),
    backdropManager: DI.cfg('BackdropManager'),
    caller: answers(ShowEnergyWindowAction, {
      buy: 'BuyOffer',
      leave: 'WatchConditionalInterstitialAd',
    }),
  }),
  BuyOffer: DI.instance(BuyOfferAction, {
    items,
    updatableOffers,
    adService: DI.cfg('AdService'),
    caller: answers(BuyOfferAction, { pay: 'Purchase', noCrystals: 'NoCrystall' }),
  }),
  CheckApplicationPurchase: DI.instance(CheckApplicationPurchaseAction, {
    userManager: DI.cfg('UserManager'),
    spec: UserItemSpec.Resources,
    caller: answers(CheckApplicationPurchaseAction, { purchase: 'Purchase', noFunds: 'NoCrystall' }),
  }),
  CheckApplicationPurchaseFromInAppShop: DI.instance(CheckApplicationPurchaseAction, {
    userManager: DI.cfg('UserManager'),
    spec: UserItemSpec.Resources,
    caller: answers(CheckApplicationPurchaseAction, { purchase: 'Purchase', noFunds: null }),
  }),
  ShowRefusedPurchaseWindow: DI.instance(ShowHelpWindowAction, {
    windowManager,
    window: 'Help',
    text: 'purchase_refused',
    caller: answers(ShowHelpWindowAction, { button: null }),
  }),
  Purchase: DI.instance(PurchaseAction, { paymentService: DI.cfg('CashDesk') }),
} satisfies Partial<ActionTable>;
