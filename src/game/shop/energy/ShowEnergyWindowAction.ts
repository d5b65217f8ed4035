import type { MetaModules } from '#framework/meta-game/MetaModules';
import { isDone } from '#framework/shop/purchaseActions';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { Product } from '../offers/products';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import type { EnergyContent } from './energyLayout';

type Needed = { readonly content: DrawnLayout<EnergyContent> };

/** What follows from the window. */
interface Outcomes {
  buy: { product: Product };
}

export interface ShowEnergyWindowOptions extends WindowActionOptions<Needed, Outcomes> {
  readonly offers: MetaModules['offers'];
}

/** Offers energy for crystals. */
export class ShowEnergyWindowAction extends WindowAction<Needed, ShowEnergyWindowOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const products = this.options.offers
      .getOffers('energy')
      .flatMap(({ state, payload }) =>
        state === 'available' && 'product' in payload && payload.product ? [payload.product] : [],
      );
    const buy = async (product: Product) => {
      const isBought = await isDone(this.options.caller.run('buy', { product }));
      if (isBought) await this.closeWindow(window);
    };
    window.getLayout('content').setContent({
      packs: products.map((product) => ({
        picture: 'windows/energy-2',
        amount: `+${product.payload.items.find(({ name }) => name === 'energy')?.amount ?? 0}`,
        price: product.price > 0 ? String(product.price) : { key: 'free' },
        buy: () => buy(product),
      })),
    });
  }
}
