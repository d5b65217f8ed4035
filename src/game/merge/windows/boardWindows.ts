import { redHeader } from '#game/kit/windows/headers';
import type { WindowTable } from '#game/kit/windows/templates';
import { deliveryLayout } from './deliveryLayout';
import { generatorUpgradeLayout } from './generatorUpgradeLayout';
import { inventoryLayout } from './inventoryLayout';
import { itemLineLayout } from './itemLineLayout';
import { selectItemLayout } from './selectItemLayout';

/** The windows about the items of the board. */
export const boardWindows = {
  ItemLine: {
    parent: 'Common',
    layouts: {
      header: redHeader.with({ title: 'merge.item_line' }),
      content: itemLineLayout.with({ steps: [], relatives: [] }),
    },
  },
  DeliveryHelp: {
    parent: 'FullscreenWithHeader',
    buttonClose: false,
    outerClose: true,
    layouts: {
      header: { title: 'merge.delivery' },
      content: deliveryLayout.with({}),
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
