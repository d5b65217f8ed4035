import type { Node } from '#engine/nodes/Node';
import { button, type ButtonOptions } from '#game/kit/pieces/buttons';
import { row } from '#game/kit/pieces/layouts';
import { text, type Words } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { windowFrame, type WindowOptions } from './windowFrame';

export interface Answer extends ButtonOptions {
  words: Words;
}

export interface NoticeOptions extends WindowOptions {
  picture?: Node;
  message: Words;
  /** One or two; what we hope for stands on the right. */
  answers?: readonly Answer[];
}

/** A window with one picture, one message and its answers. */
export function notice({ picture, message, answers = [], ...frame }: NoticeOptions): Node {
  const width = answers.length > 1 ? 268 : 320;
  return windowFrame(
    frame,
    ...(picture ? [picture] : []),
    text(message, { size: 34, width: CONTENT_WIDTH - 40 }),
    row({ gap: 24 }, ...answers.map(({ words, ...options }) => button(words, { width, ...options }))),
  );
}
