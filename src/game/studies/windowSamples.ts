import type { Node } from '#engine/nodes/Node';
import { aligned, tree } from '#engine/scenes/tree';
import { itemPath } from '#game/kit/pieces/itemPath';
import type { Click } from '#game/kit/pieces/pressable';
import { signs } from '#game/kit/pieces/signs';
import { chestHint, leaderboardScreen, type Racer } from './designs/leaderboard';
import type { Prize } from '#game/rewards/view/Prize';

const nothing: Click = () => {};
const prize = (name: string, amount?: string): Prize => ({ picture: itemPath(name), amount });
const crystals = (amount: string): Prize => ({ picture: signs.crystal, amount });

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
