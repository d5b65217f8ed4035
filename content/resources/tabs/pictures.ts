import { icon } from '../../art/interface';
import type { Pictures } from '../../art/Picture';

export const pictures: Pictures = {
  'icons/rubies': icon('2 gem-stone@130'),
  'icons/drop': icon('high-voltage'),
  'icons/offers': icon('wrapped-gift'),
  'icons/items': icon('package'),
};
