import { Action } from '#framework/actions/Action';
import type { ActionCaller } from '#framework/actions/ActionCaller';
import { inBackground } from '#framework/inBackground';
import { nothingDone } from '#framework/shop/purchaseActions';
import type { AdService } from '#platform/ads/AdService';
import { type GameOffer, productOf } from './createOfferFactory';
import { costsMoney, type Product } from './products';
import { buyOffer, type OfferBuyer, takeOffer } from './purchases';

/** What follows if the offer is not paid at once. */
interface Outcomes {
  /** It costs money: the store takes it. */
  pay: { product: Product };
  noCrystals: null;
}

export interface BuyOfferActionOptions extends OfferBuyer {
  readonly adService: Pick<AdService, 'showAd'>;
  readonly caller: ActionCaller<Outcomes>;
  /** Given when the action is run. */
  readonly offer?: GameOffer;
}

/** Gets what a window offers, for money, crystals or an advertisement. Rejects without a reason if the player does not get it. */
export class BuyOfferAction extends Action {
  constructor(private readonly options: BuyOfferActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { caller, offer, adService, ...buyer } = this.options;
    if (offer?.state !== 'available') return nothingDone();
    if (offer.type === 'ad') {
      await adService.showAd();
      return takeOffer(offer, buyer);
    }
    const product = productOf(offer);
    if (!product) return nothingDone();
    if (costsMoney(product)) return caller.run('pay', { product });
    if (buyOffer(offer, buyer)) return;
    inBackground(caller.run('noCrystals'));
    return nothingDone();
  }
}
