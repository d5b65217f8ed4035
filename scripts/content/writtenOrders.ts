import type { PartCounts } from '#board/tasks/Task';

/**
 * Base orders written by hand, by group and by their `id` in it. Each takes the place of a composed one, and changes no
 * other order.
 */
export const WRITTEN_ORDERS: Readonly<Record<number, Readonly<Record<number, PartCounts>>>> = {
  // The tutorial hands in the first one. Little can be asked for yet, so chance would repeat itself.
  //
  // Until group 10 a group must be done before the next one comes. Whoever does the easiest first has the costliest left
  // over, alone on the counter. So the orders of a group cost about the same, the short groups ask for little, and
  // jewellery, which comes seldom but by the way, is asked for early.
  0: { 1: { 'shipping-antiques-3': 1 } },
  1: { 1: { 'shipping-antiques-2': 1 } },
  2: { 1: { 'shipping-antiques-4': 1 } },
  // One half of it lies under a web. Without this order, the board would stay as it is for the next hundred taps.
  3: { 1: { 'shipping-antiques-5': 1 } },
  4: {
    1: { 'shipping-antiques-4': 1 },
    2: { 'shipping-antiques-3': 1, 'shipping-antiques-2': 1 },
    3: { 'shipping-antiques-3': 1 },
    4: { 'shipping-antiques-2': 2 },
  },
  5: {
    1: { 'shipping-antiques-3': 1, 'shipping-antiques-2': 1 },
    2: { 'shipping-antiques-2': 3 },
    3: { 'shipping-antiques-3': 1 },
    4: { 'shipping-antiques-2': 2 },
    5: { 'shipping-antiques-3': 1, 'shipping-antiques-2': 1 },
    6: { 'shipping-antiques-2': 1 },
  },
  6: {
    1: { 'shipping-antiques-4': 1 },
    2: { 'shipping-antiques-2': 3 },
    3: { 'shipping-antiques-3': 1 },
    4: { 'shipping-antiques-2': 2 },
    5: { 'shipping-antiques-3': 1, 'shipping-antiques-2': 1 },
    6: { 'shipping-antiques-2': 3 },
    7: { 'shipping-antiques-3': 1 },
    8: { 'shipping-antiques-2': 2 },
  },
  7: {
    1: { 'shipping-jewelry-2': 1, 'shipping-antiques-3': 1 },
    2: { 'shipping-antiques-2': 3 },
    3: { 'shipping-antiques-3': 1, 'shipping-antiques-2': 1 },
    4: { 'shipping-jewelry-2': 1, 'shipping-antiques-2': 1 },
    5: { 'shipping-antiques-2': 3 },
    6: { 'shipping-antiques-3': 1, 'shipping-antiques-2': 1 },
    7: { 'shipping-jewelry-2': 1, 'shipping-antiques-3': 1 },
    8: { 'shipping-antiques-2': 2 },
  },
  8: {
    1: { 'shipping-jewelry-3': 1 },
    2: { 'shipping-antiques-3': 1, 'shipping-antiques-2': 1 },
    3: { 'shipping-antiques-2': 3 },
    4: { 'shipping-jewelry-2': 1, 'shipping-antiques-3': 1 },
    5: { 'shipping-antiques-3': 1, 'shipping-antiques-2': 1 },
    6: { 'shipping-antiques-2': 3 },
    7: { 'shipping-jewelry-2': 1, 'shipping-antiques-2': 1 },
    8: { 'shipping-antiques-3': 1, 'shipping-antiques-2': 1 },
  },
  9: {
    1: { 'shipping-jewelry-3': 1, 'shipping-antiques-4': 1 },
    2: { 'shipping-antiques-3': 2, 'shipping-antiques-2': 1 },
    3: { 'shipping-jewelry-2': 1, 'shipping-antiques-4': 1 },
    4: { 'shipping-antiques-3': 1, 'shipping-antiques-2': 3 },
    5: { 'shipping-jewelry-3': 1, 'shipping-antiques-3': 2 },
    6: { 'shipping-antiques-3': 2, 'shipping-antiques-2': 1 },
    7: { 'shipping-jewelry-2': 1, 'shipping-antiques-4': 1 },
    8: { 'shipping-antiques-3': 1, 'shipping-antiques-2': 3 },
    9: { 'shipping-jewelry-2': 2, 'shipping-antiques-3': 1 },
    10: { 'shipping-antiques-4': 1 },
  },
  // Great ones end a group. They would hold up all that follows, so the player should be about to have the item then:
  // mostly it comes after one that the first board keeps under a web.
  16: { 10: { 'tool-sculpt-11': 1 } },
  22: { 10: { 'souvenir-gift-8': 1 } },
  26: { 10: { 'palm-coconut-7': 1 } },
  29: { 10: { 'diving-equip-9': 1 } },
  31: { 10: { 'garden-tool-13': 1 } },
  34: { 10: { 'souvenir-gift-9': 1 } },
  37: { 10: { 'shipping-antiques-14': 1 } },
  40: { 10: { 'palm-coconut-8': 1 } },
};
