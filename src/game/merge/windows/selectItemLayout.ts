import { tree } from '#engine/scenes/tree';
import { button } from '#game/kit/pieces/buttons';
import { card } from '#game/kit/pieces/cards';
import { column } from '#game/kit/pieces/layouts';
import { icon, item } from '#game/kit/pieces/pictures';
import type { Click } from '#game/kit/pieces/pressable';
import { signs } from '#game/kit/pieces/signs';
import { text } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { drawnLayout } from '#game/kit/windows/drawnLayout';

export interface SelectItemContent {
  /** The chest that will contain the chosen item. */
  readonly chest: string;
  readonly items: readonly string[];
  readonly select: (item: string) => unknown;
  readonly confirm: Click;
}

/** Shows a choice of items. The button appears when one of them is chosen. */
export const selectItemLayout = drawnLayout<SelectItemContent>(
  'windows/layouts/select-item/content',
  ({ chest, items, select, confirm: click }) => {
    const confirm = button({ key: 'merge.window.mystery_chest.choose_reward' }, { click });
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
            { x: (i - (items.length - 1) / 2) * 196, width: 180, height: 188, click },
            item(name, 126, { y: 4 }),
            ...(isChosen ? [icon(signs.tick, 72, { x: 58, y: -62 })] : []),
          ),
        );
      });
    };
    show();
    const opened = text({ key: 'merge.window.mystery_chest.chest_opened' }, { size: 40 });
    const question = text({ key: 'merge.window.mystery_chest.choose_reward_query' }, { size: 32 });
    return [column({ gap: 4 }, item(chest, 150), opened, question), cards, confirm];
  },
);
