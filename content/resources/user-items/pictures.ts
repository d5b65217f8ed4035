import { icon, star } from '../../art/interface';
import type { Pictures } from '../../art/Picture';

/** The pictures of user items, by spec and name. */
export const pictures: Pictures = {
  'resources/coin': icon('coin', 96),
  'resources/coins': icon('5 coin', 128),
  'resources/crystal': icon('gem-stone@130', 96),
  'resources/crystals': icon('3 gem-stone@130', 128),
  'resources/crystals-lot': icon('5 gem-stone@130', 128),
  'resources/energy': icon('high-voltage', 96),
  'resources/energies': icon('3 high-voltage', 128),
  'resources/cup': icon('trophy', 96),
  'resources/experience': star('blue'),
  'resources/level': star('blue'),
  'meta/dog-house': icon('house+dog-face', 96),
  'meta/food-truck': icon('minibus+hot-dog', 96),
  'meta/camera-photo': icon('milky-way', 96),
  'meta/egypt-sphinx': icon('lion@gold', 96),
  'meta/music_box': icon('musical-keyboard', 96),
  'inventory/freeInventorySlot': icon('backpack', 96),
};
