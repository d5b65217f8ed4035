/** The stories of the house for which the board makes a piece, and the deliveries that bring what it is made of. */
export interface Story {
  id: string;
  /** The item that the order of the story asks for, and the piece it pays; the last story has no order yet. */
  order?: { item: string; piece: string };
  /** What the deliveries bring: so many items of level 1, all together. */
  brings: string;
  amount: number;
  deliveries: number;
  /** The base groups that a player works on meanwhile. */
  groups: readonly [from: number, to: number];
}

export const STORIES: readonly Story[] = [
  {
    id: '1',
    order: { item: 'dog-items-8', piece: 'dog-house' },
    brings: 'dog-items',
    amount: 128,
    deliveries: 28,
    groups: [11, 20],
  },
  {
    id: '2',
    order: { item: 'foodtruck-item-8', piece: 'food-truck' },
    // Eight make a box of level 4, and nine of those hold enough.
    brings: 'foodtruck-box',
    amount: 72,
    deliveries: 32,
    groups: [18, 30],
  },
  {
    id: '3',
    order: { item: 'camera-photo-8', piece: 'camera-photo' },
    brings: 'camera-item',
    amount: 72,
    deliveries: 36,
    groups: [29, 42],
  },
  {
    id: '4',
    order: { item: 'egypt-item-9', piece: 'egypt-sphinx' },
    brings: 'egypt-item',
    amount: 256,
    deliveries: 40,
    groups: [42, 56],
  },
  { id: '5', brings: 'jukebox-item', amount: 128, deliveries: 40, groups: [56, 63] },
];
