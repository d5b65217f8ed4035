import type { ActionTable } from '#framework/actions/ActionNames';
import { answers } from '#framework/actions/ActionCaller';
import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import {
  CheckApplicationPurchaseAction,
  type Purchase,
  PurchaseAction,
} from '#framework/shop/purchaseActions';
import { metaModule } from '#game/actions/metaModule';
import { UserItemSpec } from '#game/player/UserItemConfig';
import { ShowEnergyWindowAction } from './energy/ShowEnergyWindowAction';
import { BuyOfferAction } from './offers/BuyOfferAction';
import type { GameOffer } from './offers/createOfferFactory';
import { sellsGoods } from '#game/player/sellsGoods';
import { goodsDepartment } from './window/goodsDepartment';
import type { DepartmentName } from './window/Shelf';
import { ShowShopWindowAction } from './window/ShowShopWindowAction';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    ShowTabsShopWindow: { department: DepartmentName };
    DoShowInGameTabsShopWindow: null;
    ShowEnergyShopWindow: null;
    /** What a window offers. */
    BuyOffer: { offer: GameOffer };
    /** What is sold without an offer. */
    CheckApplicationPurchase: Purchase;
    Purchase: Purchase;
  }
}

const windowManager = DI.cfg('WindowManager');
const updatableOffers = metaModule('updatableOffers');

/** Actions that let the player buy something. */
export const shopActions = {
  DoShowInGameTabsShopWindow: sequence(proxy('ShowTabsShopWindow', { department: 'inGame' })),
  ShowTabsShopWindow: DI.instance(ShowShopWindowAction, {
    windowManager,
    window: 'Shop',
    departments: fresh(({ MetaGameManager, UserManager }: Services) => [
      goodsDepartment(MetaGameManager.modules.updatableOffers, () =>
        sellsGoods(UserManager.getCurrentUser().items),
      ),
    ]),
    updatableOffers,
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
    caller: answers(ShowEnergyWindowAction, { buy: 'BuyOffer' }),
  }),
  BuyOffer: DI.instance(BuyOfferAction, {
    items: fresh(({ UserManager }: Services) => UserManager.getCurrentUser().items),
    updatableOffers,
    caller: answers(BuyOfferAction, { pay: 'Purchase', noCrystals: 'NoCrystall' }),
  }),
  CheckApplicationPurchase: DI.instance(CheckApplicationPurchaseAction, {
    userManager: DI.cfg('UserManager'),
    spec: UserItemSpec.Resources,
    caller: answers(CheckApplicationPurchaseAction, { purchase: 'Purchase', noFunds: 'NoCrystall' }),
  }),
  Purchase: DI.instance(PurchaseAction, { paymentService: DI.cfg('PaymentService') }),
} satisfies Partial<ActionTable>;
