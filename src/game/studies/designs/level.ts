import type { Node } from '#engine/nodes/Node';
import { picture } from '#engine/scenes/tree';
import { bar } from '#game/kit/pieces/bars';
import { button } from '#game/kit/pieces/buttons';
import { card } from '#game/kit/pieces/cards';
import { row } from '#game/kit/pieces/layouts';
import { reward } from '#game/kit/pieces/pictures';
import type { Click } from '#game/kit/pieces/pressable';
import { text, type Words } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { windowFrame } from './windowFrame';
import type { Prize } from '#game/rewards/view/Prize';

export interface LevelOptions {
  title: Words;
  level: number;
  experience: number;
  goal: number;
  words: Words;
  /** What the next level brings. */
  prizes: readonly Prize[];
  answer: Words;
  close: Click;
}

export const levelWindow = (options: LevelOptions): Node => {
  const { title, level, experience, goal, words, prizes, answer, close } = options;
  return windowFrame(
    { title, close },
    row(
      { gap: 20 },
      picture(
        'resources/common/star',
        { width: 132, height: 128 },
        text(String(level), { size: 56, over: 'gold', y: -4 }),
      ),
      bar(experience / goal, { words: `${experience} / ${goal}`, width: 400, face: 'gold' }),
    ),
    text(words, { size: 30, width: CONTENT_WIDTH - 20 }),
    row(
      { gap: 20 },
      ...prizes.map(({ picture, amount }) =>
        card('gold', { width: 160, height: 168 }, reward(picture, { amount, size: 116, y: 6 })),
      ),
    ),
    button(answer, { click: close }),
  );
};
