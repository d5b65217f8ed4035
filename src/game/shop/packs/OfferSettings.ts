import type { PicturePath } from '#engine/assets/PicturePaths';
import type { TextKey } from '#framework/i18n/TextKeys';
import { MoneyDashOfferId, type PackId, SpecialEnergyOfferId, StarterOfferId } from '../offers/OffersConfig';

/** The look of an offer for money. */
export interface OfferSetting {
  readonly title: TextKey;
  readonly hint?: TextKey;
  readonly picture: PicturePath;
  readonly face: 'purple' | 'blue';
  /** The discount in percent. The card also shows the former price. */
  readonly discount: number;
}

const specialEnergy = (discount: number): OfferSetting => ({
  title: 'window.offer.special_energy.title',
  hint: 'window.offer.special_energy.hint',
  picture: 'resources/offers/illustrations/offer-special-energy',
  face: 'blue',
  discount,
});

export const OfferSettings: Readonly<Record<PackId, OfferSetting>> = {
  [StarterOfferId.Newbie]: {
    title: 'window.offer.newbie.title',
    picture: 'windows/starter-pack',
    face: 'purple',
    discount: 80,
  },
  [StarterOfferId.Professional]: {
    title: 'window.offer.pro.title',
    picture: 'resources/offers/illustrations/offer-pro',
    face: 'purple',
    discount: 80,
  },
  [SpecialEnergyOfferId[0]]: specialEnergy(10),
  [SpecialEnergyOfferId[1]]: specialEnergy(10),
  [SpecialEnergyOfferId[2]]: specialEnergy(20),
  [MoneyDashOfferId]: {
    title: 'window.offer.money_dash.title',
    hint: 'window.offer.money_dash.hint',
    picture: 'windows/coin-pack',
    face: 'blue',
    discount: 30,
  },
};
