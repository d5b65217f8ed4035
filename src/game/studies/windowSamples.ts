import type { Node } from '#engine/nodes/Node';
import { aligned, tree } from '#engine/scenes/tree';
import { button } from '#game/kit/pieces/buttons';
import { card } from '#game/kit/pieces/cards';
import { field } from '#game/kit/pieces/fields';
import { grid, row } from '#game/kit/pieces/layouts';
import { itemPath } from '#game/kit/pieces/itemPath';
import { reward } from '#game/kit/pieces/pictures';
import type { Click } from '#game/kit/pieces/pressable';
import { signs } from '#game/kit/pieces/signs';
import { heading, text } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { heroPortrait } from '#game/people/portrait';
import { portrait } from '#game/people/speaker';
import { chestHint, leaderboardScreen, type Racer } from './designs/leaderboard';
import { levelWindow } from './designs/level';
import { notice } from './designs/notice';
import type { Prize } from '#game/rewards/view/Prize';
import { type SettingsOptions, settingsWindow } from './designs/settings';
import { crystalCard, moneyShelves, offerCard } from './designs/shop';
import { windowFrame } from './designs/windowFrame';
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

const settings =
  (
    words: Omit<SettingsOptions, 'close' | 'toggles' | 'player'>,
    music: string,
    sound: string,
    name: string,
  ) =>
  (close: Click): Node =>
    settingsWindow({
      ...words,
      close,
      toggles: [
        { words: music, sign: 'resources/common/music', isOn: true, change: nothing },
        { words: sound, sign: 'resources/common/sound', isOn: false, change: nothing },
      ],
      player: { name, id: '7f3a-90c2', copyId: nothing, rename: nothing },
    });

const choices = (...words: string[]) => words.map((each) => ({ words: each, click: nothing }));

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
  review: {
    build: (close) =>
      notice({
        title: 'Do You Like It Here?',
        colour: 'green',
        close,
        picture: portrait(heroPortrait('mirta'), 'happy', 220),
        message: 'A word in the store helps others find the house.',
        answers: [
          { words: 'Later', click: close, face: 'blue' },
          { words: 'Rate', click: close },
        ],
      }),
  },
  settings: {
    build: settings(
      {
        title: 'Settings',
        save: { words: 'Keep Progress', hint: 'The house will find you on any phone.', click: nothing },
        choices: choices('English', 'News', 'Rate'),
        links: choices('Terms', 'Privacy', 'Start Again'),
        version: 'Version 0.1.0',
      },
      ...(['Music', 'Sound', 'Anna'] as const),
    ),
  },
  'settings-ru': {
    build: settings(
      {
        title: 'Настройки',
        save: { words: 'Сохранить прогресс', hint: 'Дом найдёт вас на любом телефоне.', click: nothing },
        choices: choices('Русский', 'Новости', 'Оценить'),
        links: choices('Условия', 'Конфиденциальность', 'Начать сначала'),
        version: 'Версия 0.1.0',
      },
      ...(['Музыка', 'Звук', 'Анна'] as const),
    ),
  },
  level: {
    build: (close) =>
      levelWindow({
        title: 'Level',
        level: 3,
        experience: 40,
        goal: 120,
        answer: 'Good',
        close,
        words: 'Every task brings experience. New levels bring presents.',
        prizes: [energy('100'), crystals('10')],
      }),
  },
  shortage: {
    build: (close) =>
      windowFrame(
        { title: 'Not Enough Yet', colour: 'green', close },
        row(
          { gap: 24 },
          ...(
            [
              ['coin', '500'],
              ['crystal', '2'],
            ] as const
          ).map(([sign, amount]) =>
            card('cream', { width: 190, height: 190 }, reward(signs[sign], { amount, size: 132, y: 6 })),
          ),
        ),
        text('Fill some orders on the board and come back.', { size: 32, width: CONTENT_WIDTH - 40 }),
        button('Play', { click: close }),
      ),
  },
  'user-name': {
    build: (close) =>
      windowFrame({ title: 'Your Name', close }, field('Guest'), button('OK', { click: close })),
  },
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
