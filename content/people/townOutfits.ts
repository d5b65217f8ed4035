import { line } from '../art/shapes';
import type { Guest } from './cast';
import { type Clothes, front, hands, trunk } from './outfits';
import { area, small } from './strokes';

/** The clothes of a person of the town, and the thing that they once borrowed. */
export interface TownOutfit extends Clothes {
  carried: string;
}

const apron = (colour: string): string => area('M42 52 Q58 58 78 52 L84 92 Q60 102 40 92 Z', colour);
const stripes = (colour: string): string => line('M44 40 H87 M44 52 H87 M45 64 H86', colour, 5);
/** A thing in one hand. */
const inHand = (thing: string, size: number, y = 14): string => small(thing, -8, y, size);
/** A thing on the shoulder, above the hand. */
const onShoulder = (thing: string, size: number): string => small(thing, -6, -34, size, -14);

export const townOutfits: Readonly<Record<Guest, TownOutfit>> = {
  baker: {
    trunk: trunk(26, 30, 28, 84, '#fbf6ee') + line('M58 34 V84', '#d9cdc2', 2.5),
    sleeve: '#fbf6ee',
    hand: hands.medium,
    leg: '#8f9ab0',
    shoe: '#5a4038',
    carried: onShoulder('ladder', 104),
  },
  fisher: {
    trunk: trunk(26, 27, 30, 94, '#ffcb3d') + line('M57 30 V96', '#c98a1f', 3),
    sleeve: '#ffcb3d',
    hand: hands.light,
    leg: '#4a6f8a',
    shoe: '#3f8f6f',
    carried: onShoulder('canoe', 108),
  },
  captain: {
    trunk: trunk(25, 26, 26, 86, '#2f456b') + front(82, 8, '#fffaf0'),
    sleeve: '#2f456b',
    hand: hands.light,
    leg: '#fffaf0',
    shoe: '#2c2030',
    carried: inHand('alarm-clock', 46),
  },
  postwoman: {
    trunk: trunk(21, 19, 24, 88, '#4a86c8') + line('M84 30 L44 76', '#9a5a34', 5),
    sleeve: '#4a86c8',
    hand: hands.light,
    leg: '#f6bfa6',
    shoe: '#9a5a34',
    carried: inHand('green-book', 44),
  },
  florist: {
    trunk: trunk(21, 20, 26, 96, '#f48fb1') + apron('#5fb54a'),
    sleeve: '#f48fb1',
    hand: hands.brown,
    leg: hands.brown,
    shoe: '#e0a13a',
    carried: inHand('goose', 66, 6),
  },
  teacher: {
    trunk: trunk(21, 19, 24, 94, '#3f8f6f') + front(60, 8, '#fff3dc'),
    sleeve: '#3f8f6f',
    hand: hands.brown,
    leg: '#6d5f80',
    shoe: '#3b2432',
    carried: inHand('musical-keyboard', 84, 4),
  },
  painter: {
    trunk: trunk(23, 21, 23, 80, '#fffaf0') + stripes('#3f6fa8'),
    sleeve: '#fffaf0',
    hand: hands.medium,
    leg: '#5d7396',
    shoe: '#9a5a34',
    carried: onShoulder('bathtub', 96),
  },
  boy: {
    trunk: trunk(22, 21, 23, 82, '#ffcb3d') + stripes('#ee7f63'),
    sleeve: '#ffcb3d',
    hand: hands.tan,
    leg: '#4a78b5',
    shoe: '#e2574c',
    carried: inHand('violin', 62),
  },
  girl: {
    trunk: trunk(21, 20, 28, 98, '#8fd0ee') + front(40, 9, '#fffaf0'),
    sleeve: '#8fd0ee',
    hand: hands.light,
    leg: '#fff3dc',
    shoe: '#d9474b',
    carried: inHand('alarm-clock', 50),
  },
  mechanic: {
    trunk: trunk(22, 20, 22, 84, '#fff3dc') + apron('#4a78b5'),
    sleeve: '#fff3dc',
    hand: hands.light,
    leg: '#4a78b5',
    shoe: '#4a3038',
    carried: onShoulder('chair', 72),
  },
  doctor: {
    trunk: trunk(24, 23, 27, 96, '#fdfaf4') + front(70, 8, '#8fd0ee'),
    sleeve: '#fdfaf4',
    hand: hands.brown,
    leg: '#6d7f9a',
    shoe: '#3b2432',
    carried: inHand('teapot', 50),
  },
  granny: {
    trunk: trunk(24, 25, 29, 100, '#e2685a') + line('M46 46 H84 M44 60 H86 M42 74 H88', '#fff3dc', 2),
    sleeve: '#e2685a',
    hand: hands.brown,
    leg: '#8d8890',
    shoe: '#5a4038',
    carried: inHand('saxophone', 56),
  },
};
