import type { WindowTable } from '#game/kit/windows/templates';
import { energyLayout } from '../energy/energyLayout';
import { shopFrame } from './shopFrame';
import { departmentsLayout, shopLayout } from './shopLayout';

/** Where the player buys something. */
export const shopWindows = {
  Shop: {
    prefab: shopFrame,
    layouts: {
      content: shopLayout.with({ shelves: [], hasTabs: false }),
      footer: departmentsLayout.with({ departments: [], open: 0 }),
    },
  },
  EnergyBuy: {
    parent: 'Common',
    layouts: { header: { title: 'no_energy_title' }, content: energyLayout.with({ packs: [] }) },
  },
} satisfies WindowTable;
