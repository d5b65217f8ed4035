import { icon } from '../../art/interface';
import type { Pictures } from '../../art/Picture';

export const pictures: Pictures = {
  'illustrations/offer-newbie': icon('wrapped-gift+gem-stone@130+coin', 224),
  'illustrations/offer-newbie-sm': icon('wrapped-gift+gem-stone@130', 128),
  'illustrations/offer-pro': icon('crown+gem-stone@130+coin', 224),
  'illustrations/offer-pro-sm': icon('crown+gem-stone@130', 128),
  'illustrations/offer-money-dash': icon('money-bag+coin+coin', 224),
  'illustrations/offer-money-dash-sm': icon('money-bag+coin', 128),
  'illustrations/offer-special-energy': icon('2 battery+high-voltage', 224),
  'widgets/newbie': icon('wrapped-gift', 96),
  'widgets/pro': icon('crown', 96),
  'widgets/money-dash': icon('money-bag', 96),
  'widgets/special-energy': icon('battery', 96),
};
