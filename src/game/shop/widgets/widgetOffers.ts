import type { IGetter } from '#core/getters/IGetter';
import { now } from '#core/time/now';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { RestorableCountableUserItem } from '#framework/user-items/RestorableCountableUserItem';
import type { UserItem } from '#framework/user-items/UserItem';
import { starterOfferCoolDown } from '../offers/OffersConfig';
import type { OfferWidgetPresenterOptions } from './OfferWidgetPresenter';

/** The time is counted from the moment when the player got the pack. */
const starterSecondsLeft = (item: UserItem): number => {
  const start = item instanceof RestorableCountableUserItem ? item.restoredAt : item.updatedAt;
  return starterOfferCoolDown - (now() - start.getTime()) / 1000;
};

export const widgetOffers = (
  coinEvent: IGetter<MetaModules['moneyDash']>,
): OfferWidgetPresenterOptions['widgetOffers'] => ({
  starter_offer_1: {
    kind: 'starter',
    item: { spec: 'offers', name: 'newbiePack' },
    secondsLeft: starterSecondsLeft,
  },
  starter_offer_2: {
    kind: 'starter',
    item: { spec: 'offers', name: 'professionalPack' },
    secondsLeft: starterSecondsLeft,
  },
  money_dash_offer_1: {
    kind: 'moneyDash',
    item: { spec: 'offers', name: 'moneyDashPack' },
    // The offer lasts as long as the event.
    secondsLeft: () => coinEvent.get().getState('timer_expire').getTimer()?.getTime() ?? 0,
  },
});
