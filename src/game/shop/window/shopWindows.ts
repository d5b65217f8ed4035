import { purpleHeader } from '#game/kit/windows/headers';
import type { WindowTable } from '#game/kit/windows/templates';
import { energyLayout } from '../energy/energyLayout';
import { packLayout } from '../packs/packLayout';
import { shopFrame } from './shopFrame';
import { departmentsLayout, shopLayout } from './shopLayout';

/** The window for an offer that costs money. The action that opens it provides the offer. */
const pack = {
  parent: 'Common' as const,
  layouts: {
    header: purpleHeader.with({}),
    content: packLayout.with({ pack: null, buy: () => Promise.resolve() }),
  },
};

/** The windows in which the player can buy something. */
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
    layouts: { header: { title: 'window.energy.title' }, content: energyLayout.with({ packs: [] }) },
  },
  StarterOffer: pack,
  SpecialEnergyOffer: pack,
} satisfies WindowTable;
