import { now } from '#core/time/now';
import { inBackground } from '#framework/inBackground';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { AdAvailability } from '#framework/offers/OfferState';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import { WindowComponent } from '#framework/ui/windows/WindowComponent';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import type { AdService } from '#platform/ads/AdService';
import { AdWatch } from '../AdWatch';
import { priceOf } from '../buyButton';
import { buyFromWindow, type SellingWindow } from '../buyFromWindow';
import { contentOf, type GameOffer } from '../offers/createOfferFactory';
import { AdOfferFilter } from '../offers/offerFilters';
import { secondsOfToday } from '../offers/secondsOfToday';
import { PackEnd } from '../packs/PackEnd';
import type { EnergyContent } from './energyLayout';
import { whyNotFree } from './whyNotFree';

type Needed = { readonly content: DrawnLayout<EnergyContent> };

interface Outcomes {
  buy: { offer: GameOffer };
  /** The player has closed the window. */
  leave: null;
}

export interface ShowEnergyWindowOptions extends WindowActionOptions<Needed, Outcomes>, SellingWindow {
  readonly offers: MetaModules['offers'];
  readonly adService: AdAvailability & Pick<AdService, 'events'>;
}

/** Shows offers of energy for crystals and for an advertisement. */
export class ShowEnergyWindowAction extends WindowAction<Needed, ShowEnergyWindowOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { offers, items, adService, caller } = this.options;
    // An advertisement is left out if there are none at all, or if it brings nothing, as in the tutorial.
    const isPossible = (offer: GameOffer) =>
      offer.type !== 'ad' || (adService.isAvailable() && contentOf(offer) !== null);
    const buy = async (offer: GameOffer) => {
      // The offers have changed at midnight, and now cost less.
      if (offer.state !== 'available') return draw();
      const pay = () => caller.run('buy', { offer });
      if (await buyFromWindow(offer, window.node, pay, this.options)) await this.closeWindow(window);
    };
    window.events.once(WindowComponent.EVENT_CLOSE, () => inBackground(caller.run('leave')));
    let tomorrow = 0;
    const draw = () => {
      // The limits of the day end right after midnight, and not at midnight itself.
      tomorrow = now() + secondsOfToday() * 1000 + 1;
      const packs = new AdOfferFilter().filter(offers.getOffers('energy').filter(isPossible));
      window.getLayout('content').setContent({
        packs: packs.map((offer) => ({
          picture: offer.type === 'ad' ? 'windows/energy-1' : 'windows/energy-2',
          amount: `+${contentOf(offer)?.items.find(({ name }) => name === 'energy')?.amount ?? 0}`,
          price: priceOf(offer),
          ...(offer.state !== 'available' && { why: whyNotFree(items, adService) }),
          buy: () => buy(offer),
        })),
      });
    };
    draw();
    window.node.addComponent(AdWatch, { ads: adService, draw });
    window.node.addComponent(PackEnd, { getTime: () => (tomorrow - now()) / 1000, onEnd: draw });
  }
}
