import { helpWindowLayout } from '#game/kit/notices/helpWindowLayout';
import { itemPath } from '#game/kit/pieces/itemPath';
import { greenButton } from '#game/kit/windows/buttons';
import { footer } from '#game/kit/windows/footer';
import { redHeader } from '#game/kit/windows/headers';
import type { WindowTable } from '#game/kit/windows/templates';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import { generatorUpgradeLayout } from './generatorUpgradeLayout';
import { inventoryLayout } from './inventoryLayout';
import { itemLineLayout } from './itemLineLayout';
import { selectItemLayout } from './selectItemLayout';

/** About the items of the board. */
export const boardWindows = {
  ItemLine: {
    parent: 'Common',
    layouts: {
      header: redHeader.with({ title: 'merge.item_line' }),
      content: itemLineLayout.with({ steps: [], relatives: [] }),
    },
  },
  DeliveryHelp: {
    parent: 'Common',
    layouts: {
      header: redHeader.with({ title: 'merge.delivery' }),
      content: helpWindowLayout.with({ text: 'merge.delivery_help', image: itemPath('delivery-1') }),
      footer: footer({ button: greenButton('good', WindowButtonEvent.Click) }),
    },
  },
  SelectItem: {
    parent: 'Common',
    layouts: {
      header: redHeader.with({ title: 'merge.window.mystery_chest.title' }),
      content: selectItemLayout.with({ chest: '', items: [], select() {}, confirm() {} }),
    },
  },
  GeneratorUpgrade: {
    parent: 'FullscreenWithHeader',
    buttonClose: false,
    outerClose: true,
    layouts: {
      header: { title: '' },
      content: generatorUpgradeLayout.with({}),
    },
  },
  Inventory: {
    parent: 'Stick',
    outerClose: true,
    layouts: { content: inventoryLayout.with({ places: [] }) },
  },
} satisfies WindowTable;
