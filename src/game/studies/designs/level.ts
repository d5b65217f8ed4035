import type { Node } from '#engine/nodes/Node';
import { picture } from '#engine/scenes/tree';
import { bar } from '../../kit/bars';
import { button } from '../../kit/buttons';
import { card } from '../../kit/cards';
import { row } from '../../kit/layouts';
import { reward } from '../../kit/pictures';
import type { Click } from '../../kit/pressable';
import { text, type Words } from '../../kit/texts';
import { CONTENT_WIDTH } from '../../kit/windowFrame';
import { windowFrame } from './windowFrame';
import type { Prize } from '../../windows/Prize';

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
