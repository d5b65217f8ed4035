import type { Layer, Sounds } from '../../art/Sound';

/** A rising group of soft notes; each merge level starts a little higher. */
const merge = (notes: string): Layer[] => [
  { voice: 'marimba', notes, step: 0.075 },
  { voice: 'pop', notes: 'C5', volume: 0.4 },
];

/** The chords of the map's music, one a bar. */
const CHORDS = {
  C: ['C3', 'G3', 'C4', 'E4', 'G4'],
  Em: ['E3', 'G3', 'B3', 'E4', 'G4'],
  F: ['F3', 'A3', 'C4', 'F4', 'A4'],
  G: ['G3', 'B3', 'D4', 'G4', 'B4'],
  Am: ['A3', 'C4', 'E4', 'A4', 'C5'],
  Dm: ['D3', 'A3', 'D4', 'F4', 'A4'],
} as const;

const BARS = (
  ['C', 'Am', 'F', 'G', 'C', 'Em', 'F', 'G', 'Am', 'Em', 'F', 'C', 'Dm', 'G', 'C', 'C'] as const
).map((name) => CHORDS[name]);
const EIGHTH = 0.31;
const music: Layer[] = [
  { voice: 'pad', notes: BARS.map(([a, b, c]) => `${a}+${b}+${c}`).join(' '), step: EIGHTH * 8, volume: 0.5 },
  {
    voice: 'marimba',
    notes: BARS.map(([, b, c, d, e]) => `${b} ${d} ${c} ${e} ${b} ${d} ${c} .`).join(' '),
    step: EIGHTH,
    volume: 0.45,
  },
  {
    voice: 'bell',
    notes: [
      'E5 . . G5 . . C5 .   . . E5 . D5 . C5 .   A4 . . C5 . . F5 .   D5 . . . . . . .',
      'E5 . . G5 . . C6 .   B5 . G5 . E5 . . .   F5 . . A5 . . G5 .   D5 . . . . . . .',
      'C5 . E5 . A5 . . .   G5 . . E5 . . . .   F5 . A5 . C6 . . .   G5 . . . . . . .',
      'F5 . . D5 . . A4 .   B4 . D5 . G5 . . .   E5 . . . C5 . . .   . . . . . . . .',
    ].join(' '),
    step: EIGHTH,
    volume: 0.55,
  },
];

/** All sounds of the game. Notes follow each other by `step` seconds; "." rests, "+" joins. */
export const sounds: Sounds = {
  main: { layers: music, loop: true, volume: 0.3 },

  mergeEntity1: merge('C5 E5'),
  mergeEntity2: merge('D5 F#5'),
  mergeEntity3: merge('E5 G5'),
  mergeEntity4: merge('F5 A5'),
  mergeEntity5: merge('G5 B5'),
  mergeEntity6: merge('A5 C6'),
  mergeEntity7: merge('G5 B5 D6'),
  mergeEntity8: merge('A5 C6 E6'),
  mergeEntity9: merge('C5 E5 G5 C6 E6'),

  generator1: [{ voice: 'pop', notes: 'G4' }],
  entityUp: [{ voice: 'pop', notes: 'E5', volume: 0.5 }],
  moveEntity: [{ voice: 'wood', notes: 'E4', volume: 0.5 }],
  entityDown: [{ voice: 'wood', notes: 'C4', volume: 0.6 }],
  preventMerge: [{ voice: 'wood', notes: 'G3' }],
  bubbleBurst: [
    { voice: 'pop', notes: 'C6' },
    { voice: 'bell', notes: '. E6 A6', step: 0.05, volume: 0.4 },
  ],
  removeBox: [
    { voice: 'wood', notes: 'C3 E3 . A2', step: 0.05 },
    { voice: 'air', notes: 'C4', volume: 0.4 },
  ],
  removeGenerator: [{ voice: 'marimba', notes: 'G5 E5 C5', step: 0.09 }],
  restoreGenerator: [{ voice: 'bell', notes: 'C5 G5 C6', step: 0.08 }],
  charging: [{ voice: 'marimba', notes: 'E4 . E4', step: 0.09 }],
  filledGrid: [{ voice: 'marimba', notes: 'E4 C4', step: 0.12 }],
  chestOpen: [
    { voice: 'wood', notes: 'C3 G3', step: 0.09 },
    { voice: 'bell', notes: '. . C5 E5 G5 C6 E6', step: 0.07, volume: 0.7 },
  ],
  getEntityFromStorage: [{ voice: 'pop', notes: 'C5 G5', step: 0.07 }],

  order: [{ voice: 'bell', notes: 'G5 C6', step: 0.09 }],
  orderCompleted: [
    { voice: 'marimba', notes: 'C5 E5 G5 C6', step: 0.09 },
    { voice: 'bell', notes: '. . . . C6+E6+G6', step: 0.09, volume: 0.6 },
  ],
  removeResource: [{ voice: 'bell', notes: 'E6 A6', step: 0.06 }],
  coinConsume: [{ voice: 'bell', notes: 'B5 E6', step: 0.07, volume: 0.8 }],
  crystalConsume: [{ voice: 'bell', notes: 'E6 G6 B6', step: 0.05, volume: 0.7 }],
  energyConsume: [{ voice: 'marimba', notes: 'G5 D5', step: 0.05, volume: 0.5 }],
  rubyBuy: [{ voice: 'bell', notes: 'C6 E6 G6 C7', step: 0.06, volume: 0.7 }],
  szoftCurrencyEarning: [{ voice: 'bell', notes: 'G5 B5 D6 G6', step: 0.06, volume: 0.8 }],

  buttonClick: [{ voice: 'pop', notes: 'A4', volume: 0.7 }],
  windowOpen: [
    { voice: 'air', notes: 'G4', volume: 0.5 },
    { voice: 'marimba', notes: 'G4 C5', step: 0.06, volume: 0.5 },
  ],
  windowClose: [
    { voice: 'air', notes: 'C4', volume: 0.5 },
    { voice: 'marimba', notes: 'C5 G4', step: 0.06, volume: 0.5 },
  ],
  inventoryGetItem: [{ voice: 'pop', notes: 'D5 A5', step: 0.06 }],
  inventoryAddItem: [{ voice: 'pop', notes: 'A5 D5', step: 0.06 }],
  inventoryBubbleOpen: [{ voice: 'pop', notes: 'C4 E4 G4', step: 0.045 }],
  inventoryBubbleClose: [{ voice: 'pop', notes: 'G4 E4 C4', step: 0.045 }],
  purchaseComplete: [
    { voice: 'marimba', notes: 'C5 G5 E5 C6', step: 0.1 },
    { voice: 'bell', notes: '. . . . C6+E6+G6+C7', step: 0.1, volume: 0.7 },
  ],
};
