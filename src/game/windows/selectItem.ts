import type { Node } from '#engine/nodes/Node';
import { tree } from '#engine/scenes/tree';
import { button } from '../kit/buttons';
import { card } from '../kit/cards';
import { column } from '../kit/layouts';
import { icon, item } from '../kit/pictures';
import type { Click } from '../kit/pressable';
import { signs } from '../kit/signs';
import { text, type Words } from '../kit/texts';
import { CONTENT_WIDTH, windowFrame } from '../kit/windowFrame';

export interface SelectItemOptions {
  title: Words;
  question: Words;
  /** The chest that asks. */
  chest: string;
  items: readonly string[];
  chosen?: string;
  select: (item: string) => unknown;
  answer: { readonly words: Words; readonly click: Click };
  close: Click;
}

/** One of three; the answer comes when one is chosen. */
export function selectItemWindow(options: SelectItemOptions): Node {
  const { title, question, chest, items, select, answer, close } = options;
  const confirm = button(answer.words, { click: answer.click });
  const cards = tree('cards', { width: CONTENT_WIDTH, height: 196 });
  const show = (chosen?: string): void => {
    confirm.active = chosen !== undefined;
    cards.destroyChildren();
    items.forEach((name, i) => {
      const isChosen = name === chosen;
      const click = () => {
        show(name);
        select(name);
      };
      cards.addChild(
        card(
          isChosen ? 'green' : 'cream',
          { x: (i - 1) * 196, width: 180, height: 188, click },
          item(name, 126, { y: 4 }),
          ...(isChosen ? [icon(signs.tick, 72, { x: 58, y: -62 })] : []),
        ),
      );
    });
  };
  show(options.chosen);
  return windowFrame(
    { title, colour: 'red', close },
    column({ gap: 4 }, item(chest, 150), text(question, { size: 32 })),
    cards,
    confirm,
  );
}
