import type { Node } from '#engine/nodes/Node';
import { aligned, tree } from '#engine/scenes/tree';
import { grid } from '#game/kit/pieces/layouts';
import { itemPath } from '#game/kit/pieces/itemPath';
import type { Click } from '#game/kit/pieces/pressable';
import { signs } from '#game/kit/pieces/signs';
import { heading } from '#game/kit/pieces/texts';
import { chestHint, leaderboardScreen, type Racer } from './designs/leaderboard';
import type { Prize } from '#game/rewards/view/Prize';
import { crystalCard, moneyShelves, offerCard } from './designs/shop';
import { lineWidth } from '#game/shop/window/shopLayout';

const nothing: Click = () => {};
const prize = (name: string, amount?: string): Prize => ({ picture: itemPath(name), amount });
const crystals = (amount: string): Prize => ({ picture: signs.crystal, amount });
const energy = (amount: string): Prize => ({ picture: signs.energy, amount });

const crystalPacks = [
  ['windows/gems-1', '100', '$1.99'],
  ['windows/gems-2', '260', '$4.99'],
  ['windows/gems-3', '570', '$9.99', { words: 'Popular', face: 'orange' }],
  ['windows/gems-4', '1250', '$19.99'],
  ['windows/gems-5', '3400', '$49.99'],
  ['windows/gems-6', '7500', '$99.99', { words: 'Best Value', face: 'red' }],
] as const;

const shop = (close: Click): Node =>
  moneyShelves(
    close,
    offerCard({
      title: 'Designer Pack',
      picture: 'windows/starter-pack',
      face: 'purple',
      buy: nothing,
      discount: '-80%',
      left: '1d 14h',
      price: '$2.99',
      oldPrice: '$14.95',
      holds: [crystals('150'), energy('300'), prize('money-case-1'), prize('chest-1')],
    }),
    offerCard({
      title: 'Coin Pack',
      picture: 'windows/coin-pack',
      face: 'blue',
      buy: nothing,
      discount: '-30%',
      left: '2d 06h',
      price: '$4.99',
      oldPrice: '$7.13',
      holds: [crystals('250'), energy('150'), prize('money-case-1'), prize('choice-chest-1')],
    }),
    heading('Rubies', lineWidth(720)),
    grid(
      3,
      {},
      ...crystalPacks.map(([picture, amount, price, flag]) =>
        crystalCard({ picture, amount, price, flag, buy: nothing }),
      ),
    ),
  );

const NAMES = [
  'Marta',
  'Leon',
  'Sofia',
  'Old Oak',
  'Tilda',
  'Jonas',
  'Bea',
  'Pim',
  'Greta',
  'Ruben',
  'Ada',
  'Otto',
];
const racers = NAMES.map((name, i): Racer => ({
  place: i + 1,
  name,
  score: String(412 - i * 27 - (i % 3) * 4),
  prize: itemPath(i === 0 ? 'magic-chest-2' : i < 3 ? 'chest-2' : 'chest-1'),
  info: i < 4 ? nothing : undefined,
}));

interface Sample {
  readonly build: (close: Click) => Node;
  /** Covers the whole screen, so it does not grow out of a point. */
  readonly isScreen?: boolean;
}

/** Windows that the game is still to get, with made-up contents. Whoever builds one takes its design over from here. */
export const windowSamples: Readonly<Record<string, Sample>> = {
  shop: { build: shop, isScreen: true },
  leaderboard: {
    isScreen: true,
    build: (close) =>
      leaderboardScreen(
        {
          title: 'Garden Cup',
          racers,
          progress: 0.4,
          progressWords: '13/33',
          close,
          player: { place: 17, name: 'Anna', score: '96', isPlayer: true, prize: itemPath('chest-1') },
          goals: [
            { at: 0.33, prize: itemPath('chest-1') },
            { at: 0.7, prize: itemPath('chest-2') },
            { at: 1, prize: itemPath('magic-chest-2') },
          ],
        },
        tree(
          'hint',
          { width: 0, height: 0 },
          aligned({ top: 282, centerX: 0 }),
          chestHint([prize('magic-chest-2'), crystals('x50'), prize('energy-box-1', 'x2')], {
            x: 130,
            y: -182,
          }),
        ),
      ),
  },
};
