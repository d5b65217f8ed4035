import type { Hero } from '#content/people/cast';
import type { Node } from '#engine/nodes/Node';
import { picture, tree } from '#engine/scenes/tree';
import { text, type Words } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import type { Emotion } from './emotions';
import { heroPortrait } from './portrait';
import { portrait } from './speaker';

/** A character with a speech bubble for windows. The next part of the window covers the lower end of the character. */
export const says = (who: Hero, emotion: Emotion, words: Words): Node =>
  tree(
    'says',
    { width: CONTENT_WIDTH, height: 160 },
    portrait(heroPortrait(who), emotion, 208, { x: -190, y: -5 }),
    picture('resources/common/speech', { name: 'speech', x: 92, y: 14, width: 388, height: 136 }),
    picture('resources/common/speech-tail', { x: -112, y: 8 }),
    text(words, { size: 30, x: 92, y: 17, width: 336, height: 112 }),
  );
