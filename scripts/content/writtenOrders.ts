import type { PartCounts } from '#board/tasks/Task';

/**
 * Base orders that are written by hand, by group and by their `id` in it. Each replaces a random one, and does not
 * change the others.
 */
export const writtenOrders: Readonly<Record<number, Readonly<Record<number, PartCounts>>>> = {
  // The tutorial completes the first order. There are few possible items at first, so random orders would be repeated.
  //
  // Until group 10, all orders of a group must be done before the next group comes. A player who does the easiest ones
  // first would have only the most expensive one left. The orders of a group therefore cost about the same, short groups
  // ask for little, and jewellery is requested early, since it comes seldom but without additional energy.
  0: { 1: { 'shipping-antiques-3': 1 } },
  1: { 1: { 'shipping-antiques-2': 1 } },
  2: { 1: { 'shipping-antiques-4': 1 } },
  // One of the two items for it is under a web. Without this order, the board would not change during the next hundred
  // taps.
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
  // Each of these great orders ends a group. They would stop the story if the player could not complete them soon. Most
  // of them therefore follow one for an item that is under a web on the first board.
  16: { 10: { 'tool-sculpt-11': 1 } },
  22: { 10: { 'souvenir-gift-8': 1 } },
  26: { 10: { 'palm-coconut-7': 1 } },
  29: { 10: { 'diving-equip-9': 1 } },
  31: { 10: { 'garden-tool-13': 1 } },
  34: { 10: { 'souvenir-gift-9': 1 } },
  37: { 10: { 'shipping-antiques-14': 1 } },
  40: { 10: { 'palm-coconut-8': 1 } },
};
