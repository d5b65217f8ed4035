import type { ItemRef } from '#framework/user-items/UserItemNames';
import { newbiePack, professionalPack } from './offerItems';
import { MoneyDashOfferId, SpecialEnergyOfferId, StarterOfferId, starterOfferCoolDown } from './OffersConfig';

/** How an offer is shown in a window of its own. */
export interface OfferSetting {
  /** In percent of a former price, which is shown beside the present one. */
  readonly discountValue: number;
  readonly offerIllustration: string;
  readonly contentPrefab: string;
  /** Keys of texts. */
  readonly title?: string;
  readonly cardTitle?: string;
  /** Seconds from the moment at which the player got the item. */
  readonly timerDuration?: number;
  readonly userItemInfo?: ItemRef;
}

const cardOf = (name: string) => `windows/layouts/offer/content/${name}-offer-card`;

const specialEnergy = (discountValue: number): OfferSetting => ({
  discountValue,
  offerIllustration: 'offer-special-energy',
  contentPrefab: cardOf('special-energy'),
  title: 'window.offer.special_energy.title',
  cardTitle: 'window.offer.special_energy.hint',
});

const starter = (picture: string, userItemInfo: ItemRef): OfferSetting => ({
  discountValue: 80,
  offerIllustration: `offer-${picture}`,
  contentPrefab: cardOf(picture),
  timerDuration: starterOfferCoolDown,
  userItemInfo,
});

type OfferId =
  | (typeof StarterOfferId)[keyof typeof StarterOfferId]
  | (typeof SpecialEnergyOfferId)[number]
  | typeof MoneyDashOfferId;

export const OfferSettings: Readonly<Record<OfferId, OfferSetting>> = {
  [StarterOfferId.Newbie]: starter('newbie', newbiePack),
  [StarterOfferId.Professional]: starter('pro', professionalPack),
  [SpecialEnergyOfferId[0]]: specialEnergy(10),
  [SpecialEnergyOfferId[1]]: specialEnergy(10),
  [SpecialEnergyOfferId[2]]: specialEnergy(20),
  [MoneyDashOfferId]: {
    discountValue: 30,
    offerIllustration: 'offer-money-dash',
    contentPrefab: cardOf('money-dash'),
    title: 'window.offer.money_dash.title',
    cardTitle: 'window.offer.money_dash.hint',
  },
};
