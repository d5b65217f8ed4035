import type { PlainRecord } from '#core/data/records';
import type { KeyValueStore } from '#system/storage';
import { type Resources, storeWith } from './storeWith';

/** The items of a player in the second week, by line and level. One cell stays free. */
const items: Readonly<Record<string, readonly number[]>> = {
  'tool-sculpt': [1, 1, 4, 10],
  'shipping-box': [6, 3, 4, 5],
  'tool-box': [6],
  'fridge-box': [3, 5],
  'garden-box': [2, 3, 5],
  'souvenir-box': [1, 4, 5],
  'palm-box': [3, 4, 5],
  'diving-box': [2, 5],
  'foodtruck-box': [2, 3],
  delivery: [1],
  chest: [1],
  'diving-equip': [1, 3, 6],
  'diving-underwater': [1, 2, 3],
  'fridge-drink': [1, 2, 4],
  'fridge-food': [5, 7],
  'garden-seedbag': [1, 2, 3],
  'garden-tool': [2, 10],
  'palm-coconut': [2, 3],
  'seedbag-flowers': [1, 2, 4],
  'shipping-antiques': [1, 2, 5, 6, 7, 9],
  'shipping-jewelry': [1],
  'souvenir-gift': [4, 5, 6, 7],
  'tool-dye': [2, 5],
  energy: [1, 2],
};

const types = Object.entries(items).flatMap(([line, levels]) => levels.map((level) => `${line}-${level}`));
const places = Object.fromEntries(types.map((type, i) => [`${Math.floor(i / 7)}:${i % 7}`, type]));

/** Creates the store of this player. */
export const fullBoard = (resources?: Resources, modules: PlainRecord = {}): KeyValueStore =>
  storeWith(places, { orders: { base: { group: 20 } }, ...modules }, resources);
