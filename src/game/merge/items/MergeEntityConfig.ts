import {
  boxes,
  closedChest,
  family,
  generatorLine,
  type ItemCatalogue,
  itemLine,
  mysteryChest,
  oneShot,
  resources,
} from './itemFamilies';

/** All items of the board, by family. The number is the id of the family's first item. */
export const MergeEntityConfig: ItemCatalogue = {
  ...boxes('box', 101, 3),

  ...family('coin', 1001, resources('coin', [1, 3, 7, 15, 31])),
  ...family('ruby', 1101, resources('crystal', [1, 3, 7, 15, 31])),
  ...family('energy', 1201, resources('energy', [2, 6, 15, 40, 100])),

  ...family('chest', 2001, [closedChest('open-chest-1', 8, 7), closedChest('open-chest-2', 20, 23)]),
  ...family('open-chest', 2003, [
    oneShot(5, { 'shipping-box': [29], 'tool-box': [27], 'garden-box': [25], ruby: [19] }),
    oneShot(11, { 'shipping-box': [29], 'tool-box': [27], 'garden-box': [25], ruby: [13, 6] }),
  ]),
  ...family('magic-chest', 2101, [
    closedChest('open-magic-chest-1', 8, 7),
    closedChest('open-magic-chest-2', 20, 23),
  ]),
  ...family('open-magic-chest', 2103, [
    oneShot(6, {
      'fridge-box': [23],
      'diving-box': [21],
      'souvenir-box': [19],
      'palm-box': [17],
      ruby: [20],
    }),
    oneShot(13, {
      'fridge-box': [23],
      'diving-box': [21],
      'souvenir-box': [19],
      'palm-box': [17],
      ruby: [13, 7],
    }),
  ]),
  ...family('daily-case', 2201, [
    oneShot(5, { energy: [45], coin: [35, 20] }),
    oneShot(7, { energy: [35, 10], coin: [35, 20] }),
    oneShot(10, { energy: [25, 25], coin: [25, 20], ruby: [5] }),
  ]),
  ...family('energy-box', 3001, [oneShot(5, { energy: [50, 40, 10] })]),
  ...family('money-case', 3101, [oneShot(5, { coin: [60, 35, 5] })]),
  ...family('ruby-chest', 3201, [oneShot(5, { ruby: [90, 10] })]),

  ...family('choice-item-box', 4001, [
    mysteryChest({
      'shipping-antiques-5': 20,
      'shipping-jewelry-3': 15,
      'tool-sculpt-4': 15,
      'tool-dye-2': 15,
      'garden-tool-3': 15,
      'seedbag-bush-2': 10,
      'seedbag-flowers-2': 10,
    }),
  ]),
  ...family('improved-choice-item-box', 4002, [
    mysteryChest({
      'shipping-antiques-7': 20,
      'shipping-jewelry-4': 15,
      'tool-sculpt-7': 15,
      'tool-paint-3': 15,
      'garden-tool-5': 15,
      'seedbag-bush-3': 10,
      'seedbag-flowers-3': 10,
    }),
  ]),
  ...family('magic-choice-item-box', 4003, [
    mysteryChest({
      'palm-coconut-3': 15,
      'fridge-food-5': 20,
      'fridge-drink-3': 15,
      'diving-equip-4': 15,
      'diving-underwater-2': 15,
      'souvenir-gift-2': 10,
      'souvenir-pieces-2': 10,
    }),
  ]),
  ...family('improved-magic-choice-item-box', 4004, [
    mysteryChest({
      'palm-coconut-5': 15,
      'fridge-food-7': 20,
      'fridge-drink-4': 15,
      'diving-equip-6': 15,
      'diving-underwater-3': 15,
      'souvenir-gift-3': 10,
      'souvenir-pieces-3': 10,
    }),
  ]),
  ...family('choice-chest', 4101, [
    mysteryChest({ 'shipping-box-1': 34, 'tool-box-1': 33, 'garden-box-1': 33 }),
  ]),
  ...family('magic-choice-chest', 4102, [
    mysteryChest({ 'fridge-box-1': 25, 'diving-box-1': 25, 'souvenir-box-1': 25, 'palm-box-1': 25 }),
  ]),

  ...family('shipping-item-box', 5001, [oneShot(5, { 'shipping-jewelry': [100] })]),
  ...family('sculpt-item-box', 5002, [oneShot(5, { 'tool-sculpt': [80, 20] })]),
  ...family('paint-item-box', 5003, [oneShot(5, { 'tool-dye': [90, 10] })]),
  ...family('garden-item-box', 5004, [oneShot(5, { 'garden-tool': [80], 'garden-seedbag': [20] })]),
  ...family('fridge-item-box', 5005, [
    oneShot(7, { 'fridge-food': [70], 'fridge-drink': [20], 'palm-coconut': [10] }),
  ]),
  ...family('diving-item-box', 5006, [oneShot(5, { 'diving-equip': [90], 'diving-underwater': [10] })]),
  ...family('souvenir-item-box', 5007, [oneShot(5, { 'souvenir-giftbox': [90, 10] })]),

  ...generatorLine('shipping-box', 10001, {
    plain: 3,
    minutePrice: 1,
    known: 2,
    emits: ['shipping-antiques', 'shipping-jewelry'],
    generators: [
      [60, [0, 0, 1], [100]],
      [42, [0, 0, 1], [60, 10], [30]],
      [28, [0, 2, 4], [50, 16, 4], [30]],
      [29, [7, 7, 12], [35, 30, 5], [25, 5]],
      [30, [12, 12, 20], [30, 30, 10], [20, 10]],
      [32, [20, 20, 32], [20, 35, 15], [20, 10]],
      [35, [20, 20, 44], [10, 45, 15], [16, 14]],
    ],
  }),
  ...itemLine('shipping-antiques', 10101, {
    sale: [0, 0, 0, 0, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9],
    bubble: [0, 0, 0, 2, 5, 10, 15, 20, 30, 40, 45, 50, 60, 30],
    coinFrom: 8,
  }),
  ...itemLine('shipping-jewelry', 10201, {
    sale: [0, 0, 0, 1, 2, 3],
    bubble: [0, 0, 0, 10, 15, 25],
    coinFrom: 6,
  }),

  ...generatorLine('tool-box', 11001, {
    plain: 3,
    minutePrice: 1.5,
    known: 2,
    emits: ['tool-sculpt', 'tool-dye'],
    generators: [
      [50, [2, 3, 4], [100]],
      [45, [3, 3, 6], [75], [25]],
      [38, [6, 6, 10], [65, 10], [25]],
      [32, [12, 12, 30], [55, 15, 5], [25]],
      [30, [16, 16, 40], [45, 20, 10], [20, 5]],
      [28, [20, 20, 50], [35, 28, 12], [17, 8]],
      [27, [23, 23, 60], [25, 35, 15], [15, 10]],
    ],
  }),
  ...itemLine('tool-sculpt', 11101, {
    sale: [0, 0, 0, 0, 0, 1, 2, 3, 4, 5, 6, 7],
    bubble: [0, 0, 0, 2, 5, 10, 20, 30, 40, 50, 60, 30],
    coinFrom: 7,
  }),
  ...itemLine('tool-dye', 11201, {
    sale: [0, 0, 1, 2, 3],
    bubble: [0, 0, 0, 40, 45],
    coinFrom: 5,
    last: [10, { 'tool-paint': [80, 20] }],
  }),
  ...itemLine('tool-paint', 11301, { sale: [0, 0, 1, 2, 3], bubble: [0, 0, 10, 30, 25], coinFrom: 5 }),

  ...generatorLine('garden-box', 12001, {
    plain: 3,
    minutePrice: 2,
    known: 2,
    emits: ['garden-tool', 'garden-seedbag'],
    generators: [
      [27, [14, 14, 26], [100]],
      [28, [17, 17, 32], [77], [23]],
      [29, [20, 20, 38], [65, 12], [23]],
      [30, [23, 23, 42], [59, 18], [18, 5]],
      [31, [25, 25, 50], [47, 25, 5], [15, 8]],
      [33, [26, 26, 63], [30, 37, 10], [12, 11]],
      [35, [27, 27, 75], [12, 50, 15], [8, 15]],
    ],
  }),
  ...itemLine('garden-tool', 12101, {
    sale: [0, 0, 0, 0, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9],
    bubble: [0, 0, 0, 5, 10, 10, 20, 30, 35, 40, 45, 50, 60, 30],
    coinFrom: 6,
  }),
  ...itemLine('garden-seedbag', 12201, {
    sale: [0, 0, 1, 2, 3],
    bubble: [0, 0, 0, 40, 45],
    coinFrom: 5,
    last: [12, { 'seedbag-bush': [95, 5] }],
  }),
  ...itemLine('seedbag-bush', 12501, {
    sale: [0, 0, 1, 2, 3, 4],
    bubble: [0, 0, 0, 20, 40, 25],
    coinFrom: 5,
    // The player can keep the grown bush, or tap it to get its flowers instead.
    first: {
      alwaysOpenedAsParent: true,
      removeOnTap: {},
      generateOnRemove: { 'seedbag-flowers-1': 100 },
      lockByTimer: { expiredTimeout: 5 },
    },
  }),
  ...itemLine('seedbag-flowers', 12601, { sale: [0, 0, 1, 2, 3], bubble: [0, 0, 0, 40, 25], coinFrom: 5 }),

  ...generatorLine('palm-box', 16001, {
    plain: 4,
    minutePrice: 2,
    known: 1,
    auto: true,
    emits: ['palm-coconut'],
    generators: [
      [4, [300], [100]],
      [5, [300], [85, 15]],
      [6, [300], [67, 33]],
      [8, [300], [60, 33, 7]],
      [9, [300], [44, 45, 11]],
    ],
  }),
  ...itemLine('palm-coconut', 16101, {
    sale: [0, 0, 1, 2, 2, 2, 2, 3],
    bubble: [0, 0, 0, 15, 30, 40, 60, 25],
    coinFrom: 6,
  }),

  ...generatorLine('fridge-box', 13001, {
    plain: 4,
    minutePrice: 2.5,
    known: 1,
    emits: ['fridge-food', 'fridge-drink'],
    generators: [
      [12, [30, 30, 90], [85], [15]],
      [13, [37, 37, 102], [65, 20], [15]],
      [14, [43, 43, 112], [45, 40], [11, 4]],
      [15, [48, 48, 120], [36, 40, 9], [9, 6]],
      [16, [53, 53, 128], [15, 55, 15], [7, 8]],
      [18, [54, 54, 128], [7, 47, 31], [5, 10]],
    ],
  }),
  ...itemLine('fridge-food', 13101, {
    sale: [0, 0, 0, 0, 0, 1, 2, 3, 4, 5, 6, 7, 8],
    bubble: [0, 0, 0, 5, 10, 15, 20, 25, 35, 40, 50, 60, 25],
    coinFrom: 6,
  }),
  ...itemLine('fridge-drink', 13201, { sale: [0, 0, 1, 2, 3], bubble: [0, 0, 0, 40, 25], coinFrom: 5 }),

  ...generatorLine('diving-box', 14001, {
    plain: 4,
    minutePrice: 2.5,
    known: 1,
    emits: ['diving-equip', 'diving-underwater'],
    generators: [
      [11, [30, 30, 90], [85], [15]],
      [12, [37, 37, 102], [65, 20], [15]],
      [13, [43, 43, 112], [45, 40], [11, 4]],
      [14, [48, 48, 120], [36, 40, 9], [9, 6]],
      [15, [53, 53, 128], [15, 55, 15], [7, 8]],
      [17, [54, 54, 128], [7, 47, 31], [5, 10]],
    ],
  }),
  ...itemLine('diving-equip', 14101, {
    sale: [0, 0, 0, 0, 0, 1, 2, 3, 4, 5, 6, 7],
    bubble: [0, 0, 0, 5, 10, 15, 20, 30, 40, 50, 60, 25],
    coinFrom: 6,
  }),
  ...itemLine('diving-underwater', 14201, { sale: [0, 0, 1, 2, 3], bubble: [0, 0, 0, 40, 25], coinFrom: 5 }),

  ...generatorLine('souvenir-box', 15001, {
    plain: 4,
    minutePrice: 3,
    known: 2,
    emits: ['souvenir-giftbox', 'souvenir-chess'],
    generators: [
      [8, [180, 180, 180], [100]],
      [14, [112, 112, 112], [58], [42]],
      [16, [110, 110, 110], [60], [40]],
      [16, [114, 114, 114], [50, 5], [45]],
      [12, [155, 155, 155], [40, 15], [35, 10]],
      [12, [160, 160, 160], [35, 20], [30, 15]],
    ],
  }),
  ...itemLine('souvenir-giftbox', 15101, {
    sale: [0, 0, 1, 2, 3],
    bubble: [0, 0, 0, 40, 45],
    coinFrom: 5,
    last: [12, { 'souvenir-gift': [70, 30] }],
  }),
  ...itemLine('souvenir-gift', 15201, {
    sale: [0, 0, 0, 1, 2, 3, 4, 5, 6],
    bubble: [0, 0, 5, 5, 10, 20, 30, 40, 25],
    coinFrom: 5,
  }),
  ...itemLine('souvenir-chess', 15301, {
    sale: [0, 0, 1, 2, 3],
    bubble: [0, 0, 10, 40, 25],
    coinFrom: 5,
    last: [5, { 'souvenir-pieces': [70, 30] }],
  }),
  ...itemLine('souvenir-pieces', 15401, {
    sale: [0, 0, 1, 2, 3, 4],
    bubble: [0, 0, 0, 20, 40, 25],
    coinFrom: 5,
  }),

  // Deliveries bring these items for the tasks of the story.
  ...itemLine('dog-items', 17101, {
    sale: [0, 0, 0, 0, 1, 2, 3, 4],
    bubble: [0, 0, 0, 0, 0, 40, 70, 0],
    coinFrom: 8,
    story: 1,
  }),
  ...itemLine('foodtruck-box', 18101, {
    sale: [0, 0, 0, 0],
    last: [12, { 'foodtruck-item': [70, 30] }],
    story: 2,
  }),
  ...itemLine('foodtruck-item', 18201, {
    sale: [0, 0, 0, 0, 1, 2, 3, 4],
    bubble: [0, 0, 0, 0, 0, 40, 70, 0],
    coinFrom: 8,
    story: 2,
  }),
  ...itemLine('egypt-item', 19101, {
    sale: [0, 0, 0, 0, 1, 2, 3, 4, 5],
    bubble: [0, 0, 0, 0, 0, 0, 40, 70, 0],
    coinFrom: 9,
    story: 4,
  }),
  ...itemLine('camera-item', 20101, {
    sale: [0, 0, 0, 0],
    last: [12, { 'camera-photo': [70, 30] }],
    story: 3,
  }),
  ...itemLine('camera-photo', 20201, {
    sale: [0, 0, 0, 0, 1, 2, 3, 4],
    bubble: [0, 0, 0, 0, 0, 40, 70, 0],
    coinFrom: 8,
    story: 3,
  }),
  ...itemLine('jukebox-item', 21101, {
    sale: [0, 0, 0, 0, 1, 2, 3, 4],
    bubble: [0, 0, 0, 0, 0, 40, 70, 0],
    coinFrom: 8,
    story: 5,
  }),
};
