import { Action } from '#framework/actions/Action';
import type { ActionCaller } from '#framework/actions/ActionCaller';
import { inBackground } from '#framework/inBackground';
import { nothingDone } from '#framework/shop/purchaseActions';
import type { AdService } from '#platform/ads/AdService';
import { type GameOffer, productOf } from './createOfferFactory';
import { costsMoney, type Product } from './products';
import { buyOffer, type OfferBuyer, takeOffer } from './purchases';

/** What has to happen if the offer cannot be paid at once. */
interface Outcomes {
  /** The offer costs money, and must be paid through the store. */
  pay: { product: Product };
  noCrystals: null;
}

export interface BuyOfferActionOptions extends OfferBuyer {
  readonly adService: Pick<AdService, 'showAd'>;
  readonly caller: ActionCaller<Outcomes>;
  /** The offer, which is given when the action runs. */
  readonly offer?: GameOffer;
}

/** Buys an offer for money, crystals or an advertisement. Rejects without a reason if the player does not get it. */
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
