import type { MetaModules } from '#framework/meta-game/MetaModules';
import { isDone } from '#framework/shop/purchaseActions';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import { priceOf } from '../buyButton';
import { contentOf, type GameOffer } from '../offers/createOfferFactory';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import type { EnergyContent } from './energyLayout';

type Needed = { readonly content: DrawnLayout<EnergyContent> };

/** What follows from the window. */
interface Outcomes {
  buy: { offer: GameOffer };
}

export interface ShowEnergyWindowOptions extends WindowActionOptions<Needed, Outcomes> {
  readonly offers: MetaModules['offers'];
}

/** Offers energy for crystals. */
export class ShowEnergyWindowAction extends WindowAction<Needed, ShowEnergyWindowOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const packs = this.options.offers
      .getOffers('energy')
      .filter(({ state, type }) => state === 'available' && type === 'purchase');
    const buy = async (offer: GameOffer) => {
      const isBought = await isDone(this.options.caller.run('buy', { offer }));
      if (isBought) await this.closeWindow(window);
    };
    window.getLayout('content').setContent({
      packs: packs.map((offer) => ({
        picture: 'windows/energy-2',
        amount: `+${contentOf(offer)?.items.find(({ name }) => name === 'energy')?.amount ?? 0}`,
        price: priceOf(offer),
        buy: () => buy(offer),
      })),
    });
  }
}
