import { now } from '#core/time/now';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { heapOf, type Prize, prizeOf } from '#game/rewards/view/Prize';
import { type Price, priceOf } from '../buyButton';
import { type GameOffer, productOf } from '../offers/createOfferFactory';
import type { PackId } from '../offers/OffersConfig';
import { costsMoney } from '../offers/products';
import { secondsOfToday } from '../offers/secondsOfToday';
import { visibleContentOf } from '../offers/visibleContentOf';
import { widgetOffers } from '../widgets/widgetOffers';
import { formerPrice } from './formerPrice';
import { type OfferSetting, OfferSettings } from './OfferSettings';

/** An offer for money, with everything that its card shows. */
export interface Pack extends OfferSetting {
  readonly offer: GameOffer;
  readonly holds: readonly Prize[];
  readonly price: Price;
  readonly formerPrice: string;
  /** Returns the seconds until the offer ends. */
  readonly getTime: () => number;
}

export type PackKind = 'starter' | 'specialEnergy' | 'moneyDash';

const energyHeap = heapOf({ crystal: 'crystals-lot', energy: 'energies' });

export interface PacksOptions {
  readonly items: UserItemManager;
  readonly modules: Pick<MetaModules, 'offers' | 'moneyDash'>;
}

/** The offers for money that are available for a limited time. */
export class Packs {
  constructor(private readonly options: PacksOptions) {}

  get(kind: PackKind): Pack[] {
    const offers = this.options.modules.offers.getOffers(kind);
    return offers.filter(({ state }) => state === 'available').map((offer) => this.#describe(offer, kind));
  }

  #describe(offer: GameOffer, kind: PackKind): Pack {
    const id = offer.id as PackId;
    const product = productOf(offer);
    const setting = OfferSettings[id];
    const discount = Math.min(100, Math.max(1, setting.discount));
    // The end is calculated now. The pack stays visible until its goods have arrived, and the player no longer has its
    // item then.
    const end = now() + this.#secondsLeft(id) * 1000;
    return {
      ...setting,
      discount,
      offer,
      holds: visibleContentOf(offer).map(kind === 'specialEnergy' ? energyHeap : prizeOf),
      price: priceOf(offer),
      formerPrice: product && costsMoney(product) ? formerPrice(product, discount) : '',
      getTime: () => Math.max(0, (end - now()) / 1000),
    };
  }

  #secondsLeft(id: PackId): number {
    const { items, modules } = this.options;
    const widgets = widgetOffers({ get: () => modules.moneyDash });
    if (!(id in widgets)) return secondsOfToday();
    const { item, secondsLeft } = widgets[id as keyof typeof widgets];
    const owned = items.get(item.spec, item.name);
    return owned ? secondsLeft(owned) : 0;
  }
}
